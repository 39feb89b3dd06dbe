/*
 * Shows the name frames of the table, marked with what the server says the player has, and a
 * preview of one. Opening the panel after a close asks anew; the reply rebuilds datas, which
 * DoRefresh then sorts, lists and previews. A press previews the frame at once and may ask for a
 * switch, but currentID waits for the server's answer. Pointers into datas hold only until the
 * next sort or rebuild.
 */
#include "features/collections/name_frames/NameFrameContent.h"

#include "data/common/Texts.h"
#include "data/player/PlayerData.h"
#include "features/collections/name_frames/NameFrameItem.h"
#include "queries/TableNameFrameBlo.h"
#include "tables/Positions.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/texts/UGUIOutline.h"

namespace {
Class<NameFrameContent> nameFrameContentEntry{"NameFrameContent"};
Class<FramedName> framedNameEntry{"FramedName"};

constexpr int noFrameId = -1;
}

// Players choose their names, so the label knows no tags.
void FramedName::Show(const TableNameFrame& row, std::string_view picture) {
  frame = picture;
  nameText->SetTags(false);
  nameText = Me().playerName;
  // An FF for full opacity is appended, so FFCC00 becomes FFCC00FF.
  const auto opaque = [](std::string_view hex) { return CommonMethod::HexToColor(fmt::format("{}FF", hex)); };
  nameText->SetColor(opaque(row.TextColor));
  nameText->node.GetOrAdd<UGUIOutline>().SetEffectColor(opaque(row.OutlineColor));
}

void NameFrameContent::RegisterEvent() {
  On(&NameFrameContent::OnGetSCNameFrameInfo);
  On(&NameFrameContent::OnSwitchNameFrame);
}

void NameFrameContent::OnOpen() {
  if (!m_Init) Ask(msg::CSNameFrameInfo{});
}

void NameFrameContent::InitData() {
  datas.clear();
  for (const auto& [id, row] : TableNameFrameBlo::GetAllDataDict()) {
    // A Config that is 0 or no number keeps the row out of the list.
    if (text::ParseOr(row->Config, 0) != 0) datas.push_back({.id = id, .tableData = row});
  }
}

void NameFrameContent::OnGetSCNameFrameInfo(const msg::SCNameFrameInfo& reply) {
  InitData();
  currentID = reply.curNameFrameId;
  for (const auto& detail : reply.nameFrames) {
    // InitData left each frame at LOCK, so those the reply does not name stay locked.
    const auto data = std::ranges::find(datas, int{detail->nameFrameId}, &NameFrameData::id);
    if (data == datas.end()) continue;
    data->state = static_cast<FrameState>(int{detail->state});
    data->deadTime = detail->deadTime;
  }
  DoRefresh();
  m_Init = true;
}

void NameFrameContent::OnSwitchNameFrame(const msg::SCSwitchNameFrame& reply) {
  const auto of = [&](int id) { return std::ranges::find(datas, id, &NameFrameData::id); };
  // currentID still names the former frame here, so this has to come before it is replaced.
  if (const auto old = of(currentID); old != datas.end()) old->state = FrameState::ACTIVE;
  const int wanted = reply.selectNameFrameId;
  if (wanted == noFrameId || of(wanted) != datas.end()) currentID = wanted;
  DoRefresh();
}

void NameFrameContent::SortItem() {
  // false sorts before true: with 3 locked, and 5 and 7 owned, the order is 5, 7, 3.
  std::ranges::sort(datas, {}, [](const auto& data) { return std::pair(data.state == FrameState::LOCK, data.id); });
}

void NameFrameContent::DoRefresh() {
  SortItem();
  frames->Show(datas, [this](NameFrameItem& item, const auto& data) {
    item.content = this;
    item.Init(data);
  });
  const auto worn = std::ranges::find(datas, currentID, &NameFrameData::id);
  RefreshDescription(worn == datas.end() ? nullptr : &*worn);
}

void NameFrameContent::RefreshDescription(const NameFrameData* data) {
  frameObj->SetActive(data);
  noFrame->SetActive(!data);
  // Comes before the return below, so that a former effect also ends when no frame is worn.
  if (effectID != 0) UIEffectManager::ClearUIEffectByResId(std::exchange(effectID, 0), effectRoot);
  m_DescNameText = data ? std::string(data->tableData->Name) : "";
  m_Description = data ? std::string(data->tableData->Description) : "";
  if (!data) return;
  const auto& row = *data->tableData;
  preview->Show(row, row.Resource);
  const auto place = CommonMethod::TryGetVec3(row.PreviewNameFramePos);
  if (!place) Log::Error("【名字框】数据格式错误, id={}", data->id);
  preview->node.SetLocalPosition(place.value_or(Vec3()));
  effectID = row.PreviewEffectID;
  if (effectID == 0) return;
  // The root is held by a Handle because it may be gone when the callback runs.
  UIEffectManager::PlayEffectImmediate(effectID, effectRoot, [root = Handle<Node>(effectRoot.Get())](auto&&...) {
    if (root) root->SetLayerBelow(layers::UI);
  });
}

void NameFrameContent::OnClick(const NameFrameData& data) {
  RefreshDescription(&data);
  // Pressing the worn frame asks to take it off; a locked one is only previewed.
  if (data.id == currentID) {
    Ask(msg::CSSwitchNameFrame{.selectNameFrameId = noFrameId});
  } else if (data.state != FrameState::LOCK) {
    Ask(msg::CSSwitchNameFrame{.selectNameFrameId = data.id});
  }
}
