/*
 * Draws one name frame in the list and passes a press on to the panel that owns the list.
 */
#include "features/collections/name_frames/NameFrameItem.h"

#include "data/common/Times.h"
#include "engine/layout/Canvas.h"
#include "tables/TableNameFrame.h"

static Class<NameFrameItem> nameFrameItemEntry{"NameFrameItem"};

void NameFrameItem::Init(const NameFrameData& value) {
  data = value;
  const bool isLocked = data.state == FrameState::LOCK;
  const TableNameFrame& row = *data.tableData;
  const bool hasEffect = row.PreviewEffectID != 0 && !row.Expand.empty();  // only the preview plays it
  framed->Show(row, hasEffect ? row.Expand : row.Resource);
  framed->node.GetOrAdd<CanvasGroup>().SetAlpha(isLocked ? 0.45f : 1);
  frameName = std::string(row.Name);
  m_Lock->SetActive(isLocked);
  // Needs content, which DoRefresh sets before it calls Init.
  m_Select->SetActive(data.id == content->currentID);
  // A locked frame shows no time, nor does an owned one whose deadTime is 0, as that one lasts.
  const bool ends = !isLocked && data.deadTime >= 1;
  m_TimeText.SetActive(ends);
  if (!ends) return;
  m_TimeText = CommonMethod::GetTimeString8(CommonMethod::ConvertUnixTimeToTimeSpan(data.deadTime, true), true);
}

void NameFrameItem::OnPress() {
  if (content) content->OnClick(NameFrameData(data));  // a copy: the list may be filled anew
}
