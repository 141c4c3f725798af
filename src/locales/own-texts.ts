import type { en } from './en';
import type { PluralSuffixes, Translated } from './language-pack';

/** Groups that the packs don't have: one of theirs would lose all of its texts to the one here. */
type NewGroups = { [Group in keyof typeof en]?: never } & Record<string, object>;

const english = {
  safety: {
    foreignResource: 'It does not belong to this project. Whoever it belongs to gets what you enter.',
    exposedServer: 'The connection to this server is not encrypted. Others can read your password and your data.',
    loadFrom: 'Load from {{host}}',
    linkLeadsTo: 'This link leads to {{host}}',
    openLink: 'Open',
    agentSays: 'Nuvik: “{{text}}”',
    quoted: '“{{text}}”',
  },
  spoken: {
    you: 'You',
  },
  limits: {
    tooManyChats: 'Too many chats are running at once. Please wait for one to finish.',
  },
  people: {
    removeFromSpace: 'Remove {{name}} from this space?',
  },
} satisfies NewGroups;

type OwnTexts = { [Language in keyof PluralSuffixes]: Translated<typeof english, PluralSuffixes[Language]> };

/** Texts that only this client has. The packs hold those that all clients of the platform share. */
export const ownTexts: OwnTexts = {
  en: english,
  zh: {
    safety: {
      foreignResource: '它不属于这个项目。你输入的内容会交给它的所有者。',
      exposedServer: '与这台服务器的连接未加密，他人可能读取你的密码和数据。',
      loadFrom: '从 {{host}} 加载',
      linkLeadsTo: '这个链接将前往 {{host}}',
      openLink: '打开',
      agentSays: 'Nuvik 说：「{{text}}」',
      quoted: '「{{text}}」',
    },
    spoken: {
      you: '你',
    },
    limits: {
      tooManyChats: '同时运行的对话过多，请等其中一个结束。',
    },
    people: {
      removeFromSpace: '把 {{name}} 移出这个空间？',
    },
  },
  it: {
    safety: {
      foreignResource: 'Non appartiene a questo progetto. Ciò che inserisci va a chi ne è proprietario.',
      exposedServer:
        'La connessione a questo server non è cifrata. Altri possono leggere la tua password e i tuoi dati.',
      loadFrom: 'Carica da {{host}}',
      linkLeadsTo: 'Questo link porta a {{host}}',
      openLink: 'Apri',
      agentSays: 'Nuvik: «{{text}}»',
      quoted: '«{{text}}»',
    },
    spoken: {
      you: 'Tu',
    },
    limits: {
      tooManyChats: 'Ci sono troppe chat in corso insieme. Aspetta che una finisca.',
    },
    people: {
      removeFromSpace: 'Rimuovere {{name}} da questo spazio?',
    },
  },
  fr: {
    safety: {
      foreignResource: "Cet élément n'appartient pas à ce projet. Son propriétaire reçoit ce que vous saisissez.",
      exposedServer:
        "La connexion à ce serveur n'est pas chiffrée. D'autres peuvent lire votre mot de passe et vos données.",
      loadFrom: 'Charger depuis {{host}}',
      linkLeadsTo: 'Ce lien mène à {{host}}',
      openLink: 'Ouvrir',
      agentSays: 'Nuvik : « {{text}} »',
      quoted: '« {{text}} »',
    },
    spoken: {
      you: 'Vous',
    },
    limits: {
      tooManyChats: "Trop de conversations sont actives à la fois. Attendez que l'une d'elles se termine.",
    },
    people: {
      removeFromSpace: 'Retirer {{name}} de cet espace ?',
    },
  },
  de: {
    safety: {
      foreignResource: 'Das gehört nicht zu diesem Projekt. Was du eingibst, geht an den Besitzer.',
      exposedServer:
        'Die Verbindung zu diesem Server ist unverschlüsselt. Andere können dein Passwort und deine Daten lesen.',
      loadFrom: 'Von {{host}} laden',
      linkLeadsTo: 'Dieser Link führt zu {{host}}',
      openLink: 'Öffnen',
      agentSays: 'Nuvik: „{{text}}“',
      quoted: '„{{text}}“',
    },
    spoken: {
      you: 'Du',
    },
    limits: {
      tooManyChats: 'Es laufen zu viele Chats gleichzeitig. Bitte warte, bis einer fertig ist.',
    },
    people: {
      removeFromSpace: '{{name}} aus diesem Space entfernen?',
    },
  },
  ja: {
    safety: {
      foreignResource: '対象はこのプロジェクトのものではありません。入力した内容は、その持ち主に渡ります。',
      exposedServer:
        'このサーバーへの接続は暗号化されていません。パスワードやデータを他人に読み取られるおそれがあります。',
      loadFrom: '{{host}} から読み込む',
      linkLeadsTo: 'このリンクの行き先は {{host}} です',
      openLink: '開く',
      agentSays: 'Nuvik より：「{{text}}」',
      quoted: '「{{text}}」',
    },
    spoken: {
      you: 'あなた',
    },
    limits: {
      tooManyChats: '同時に実行中のチャットが多すぎます。いずれかが終わるまでお待ちください。',
    },
    people: {
      removeFromSpace: '{{name}} をこのスペースから削除しますか？',
    },
  },
  ru: {
    safety: {
      foreignResource: 'Получатель не из этого проекта. Всё, что вы введёте, достанется его владельцу.',
      exposedServer: 'Подключение к этому серверу не зашифровано. Ваш пароль и данные могут прочитать посторонние.',
      loadFrom: 'Загрузить с {{host}}',
      linkLeadsTo: 'Эта ссылка ведёт на {{host}}',
      openLink: 'Открыть',
      agentSays: 'Nuvik пишет: «{{text}}»',
      quoted: '«{{text}}»',
    },
    spoken: {
      you: 'Вы',
    },
    limits: {
      tooManyChats: 'Одновременно работает слишком много чатов. Дождитесь, пока один из них закончит.',
    },
    people: {
      removeFromSpace: 'Исключить участника {{name}} из этого пространства?',
    },
  },
  uk: {
    safety: {
      foreignResource: 'Отримувач не з цього проєкту. Усе, що ви введете, дістанеться його власникові.',
      exposedServer: "З'єднання з цим сервером не зашифроване. Ваш пароль і дані можуть прочитати сторонні.",
      loadFrom: 'Завантажити з {{host}}',
      linkLeadsTo: 'Це посилання веде на {{host}}',
      openLink: 'Відкрити',
      agentSays: 'Nuvik пише: «{{text}}»',
      quoted: '«{{text}}»',
    },
    spoken: {
      you: 'Ви',
    },
    limits: {
      tooManyChats: 'Одночасно працює забагато чатів. Зачекайте, доки один із них завершить роботу.',
    },
    people: {
      removeFromSpace: 'Вилучити учасника {{name}} з цього простору?',
    },
  },
  tr: {
    safety: {
      foreignResource: 'Bu öğe bu projeye ait değil. Girdikleriniz sahibine gider.',
      exposedServer: 'Bu sunucuyla bağlantı şifrelenmiyor. Başkaları şifrenizi ve verilerinizi okuyabilir.',
      loadFrom: '{{host}} adresinden yükle',
      linkLeadsTo: 'Bu bağlantı {{host}} adresine gidiyor',
      openLink: 'Aç',
      agentSays: 'Nuvik: “{{text}}”',
      quoted: '“{{text}}”',
    },
    spoken: {
      you: 'Siz',
    },
    limits: {
      tooManyChats: 'Aynı anda çok fazla sohbet çalışıyor. Lütfen birinin bitmesini bekleyin.',
    },
    people: {
      removeFromSpace: '{{name}} bu alandan çıkarılsın mı?',
    },
  },
  es: {
    safety: {
      foreignResource: 'No pertenece a este proyecto. Lo que ingreses llegará a su dueño.',
      exposedServer: 'La conexión con este servidor no está cifrada. Otros pueden leer tu contraseña y tus datos.',
      loadFrom: 'Cargar desde {{host}}',
      linkLeadsTo: 'Este enlace lleva a {{host}}',
      openLink: 'Abrir',
      agentSays: 'Nuvik: «{{text}}»',
      quoted: '«{{text}}»',
    },
    spoken: {
      you: 'Tú',
    },
    limits: {
      tooManyChats: 'Hay demasiados chats en marcha a la vez. Espera a que termine uno.',
    },
    people: {
      removeFromSpace: '¿Quitar a {{name}} de este espacio?',
    },
  },
  ar: {
    safety: {
      foreignResource: 'لا يتبع هذا المشروع. ما تُدخله يصل إلى مالكه.',
      exposedServer: 'الاتصال بهذا الخادم غير مشفّر. يمكن لآخرين قراءة كلمة مرورك وبياناتك.',
      loadFrom: 'التحميل من {{host}}',
      linkLeadsTo: 'يقود هذا الرابط إلى {{host}}',
      openLink: 'فتح',
      agentSays: 'يقول Nuvik: «{{text}}»',
      quoted: '«{{text}}»',
    },
    spoken: {
      you: 'أنت',
    },
    limits: {
      tooManyChats: 'عدد المحادثات العاملة في الوقت نفسه كبير جدًا. يرجى انتظار انتهاء إحداها.',
    },
    people: {
      removeFromSpace: 'هل تريد إزالة {{name}} من هذه المساحة؟',
    },
  },
  he: {
    safety: {
      foreignResource: 'זה לא שייך לפרויקט הזה. מה שתזין יגיע לבעלים שלו.',
      exposedServer: 'החיבור לשרת הזה אינו מוצפן. אחרים יכולים לקרוא את הסיסמה ואת הנתונים שלך.',
      loadFrom: 'טעינה מ-{{host}}',
      linkLeadsTo: 'הקישור הזה מוביל אל {{host}}',
      openLink: 'פתיחה',
      agentSays: 'הודעה מ-Nuvik: ״{{text}}״',
      quoted: '״{{text}}״',
    },
    spoken: {
      you: 'אתה',
    },
    limits: {
      tooManyChats: 'יותר מדי שיחות פועלות בו-זמנית. המתינו שאחת מהן תסתיים.',
    },
    people: {
      removeFromSpace: 'להסיר את {{name}} מהמרחב הזה?',
    },
  },
};
