declare module 'react-native-pdf/fabric/RNPDFPdfNativeComponent' {
  import type { HostComponent, ViewProps } from 'react-native';

  interface PdfProps extends ViewProps {
    path: string;
    fitPolicy: number;
    onChange: (event: { nativeEvent: { message: string } }) => void;
  }
  /** The library's native view. */
  const Pdf: HostComponent<PdfProps>;
  export default Pdf;
}
