export class ViewCore {}

export class GridViewCore extends ViewCore {}
export class KanbanViewCore extends ViewCore {}
export class GalleryViewCore extends ViewCore {}
export class CalendarViewCore extends ViewCore {}
export class FormViewCore extends ViewCore {}
export class PluginViewCore extends ViewCore {}
