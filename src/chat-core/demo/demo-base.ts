/*
 * Keeps the ids and names that the demo conversations share, so that their calls, links and
 * resource changes point at the same things.
 */
import { ArtifactStatus, ArtifactType } from '@/api/artifact/artifact-type';

export const DEMO_BASE_ID = 'bseDemo000000000000';

export const LEADS = { id: 'tblLeads000000000001', name: '销售线索' };
export const VISITS = { id: 'tblVisit000000000001', name: '客户拜访' };
export const REPORT = { id: 'artReport000000001', name: '线索清洗报告' };
export const REVIEW_VIEW = { id: 'viwReview000000001', name: '待复核线索' };
export const FULL_NAME_FIELD = { id: 'fldFullName00000001', name: '公司全称' };

/**
 * Versions differ only in their number; the artifact id stays the same.
 */
export const reportVersion = (version: number) => ({
  artifactId: REPORT.id,
  version,
  type: ArtifactType.Markdown,
  name: REPORT.name,
  status: ArtifactStatus.Ready,
});
