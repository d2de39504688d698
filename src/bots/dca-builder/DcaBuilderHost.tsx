import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export interface DcaBuilderHostProps {
  readonly onClose: () => void;
}

/** Where a new DCA bot begins: the lite builder or the full one. */
export default function DcaBuilderHost(_: DcaBuilderHostProps) {
  return <EmptyScreen name="New DCA bot" />;
}
