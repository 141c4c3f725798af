import { View } from 'react-native';
import Pdf from 'react-native-pdf/fabric/RNPDFPdfNativeComponent';

interface PdfViewProps {
  /** The address of a file on this device. */
  uri: string;
  onError: () => void;
}

const WHOLE_PAGES = 2;

/**
 * Only the native view of the library: what it has around that loads documents, with two more libraries. A page that is zoomed
 * would be drawn over all that stands beside the view.
 */
export const PdfView = ({ uri, onError }: PdfViewProps) => (
  <View style={{ flex: 1, overflow: 'hidden' }}>
    <Pdf
      path={decodeURIComponent(uri.replace('file://', ''))}
      fitPolicy={WHOLE_PAGES}
      onChange={({ nativeEvent: { message } }) => void (message.startsWith('error|') && onError())}
      style={{ flex: 1, backgroundColor: '#000' }}
    />
  </View>
);
