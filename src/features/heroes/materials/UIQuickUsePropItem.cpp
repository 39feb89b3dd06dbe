/*
 * Runs one row of packs: keeps how many are to be opened, reports each change to the panel and
 * sends the request. For a plain pack the count comes from the buttons or the number pad, and all
 * its contents count. For a pack of choice another page sets both the item and the count, and
 * reports them here while they change. Both ways end in Use, whose event makes the panel read the
 * bag again.
 */
#include "features/heroes/materials/UIQuickUsePropItem.h"

#include "data/items/BagData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ItemUseHelper.h"
#include "features/heroes/Events.h"
#include "tables/ItemStrings.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/widgets/NumberPad.h"

static Class<UIQuickUsePropItem> uiQuickUsePropItemEntry{"UIQuickUsePropItem"};

bool UIQuickUsePropItem::IsOfChoice() const {
  constexpr int choosesContents = 1018;
  return m_Config && m_Config->function == choosesContents;
}

void UIQuickUsePropItem::UpdateData(const TableItem& config, int64_t bagCount) {
  m_Config = &config;
  m_BagCount = bagCount;
  // A row that is filled again starts with nothing chosen, even for the same pack.
  m_SelectCount = 0;
  m_CurSelectItemID = 0;
  m_PackContent.clear();
  const auto parts = text::Split(config.extendParams, ":");
  // A plain pack lists its contents in the whole string, a pack of choice in the second of the
  // parts between colons.
  const auto contents = !IsOfChoice() ? config.extendParams : parts.size() > 1 ? parts[1] : "";
  // Added up, since an item may be listed more than once.
  for (const auto& item : CommonMethod::ParseItemBase(contents)) m_PackContent[item->id] += item->num;
  UpdateUI();
}

void UIQuickUsePropItem::UpdateUI() {
  m_Icon->SetData(m_Config->itemId, msg::ItemBaseType::ITEM, CommonIcon::NoCount, {.isClickDesc = false});
  m_ItemName = std::string(m_Config->name);
  minus.SetActive(!IsOfChoice());
  plus.SetActive(!IsOfChoice());
  // A pack of choice shows only how many there are, as its count is set on the other page.
  m_Num = IsOfChoice() ? fmt::format("{}", m_BagCount) : fmt::format("{}/{}", *m_SelectCount, m_BagCount);
}

void UIQuickUsePropItem::Select(int64_t count) {
  // Every change of the count by the player comes through here, so the buttons need no limits of
  // their own: with 5 in the bag, plus at 5 stays at 5 and minus at 0 stays at 0.
  m_SelectCount = ToInt(static_cast<double>(std::clamp<int64_t>(count, 0, m_BagCount)));
  UpdateUI();
  EventManager::TriggerEvent(CommonEvent::ON_QUICK_USE_CHANGE_NUM);
}

void UIQuickUsePropItem::OnClickNumPadBtn() {
  if (!IsOfChoice()) NumberPad::Open(*this, {.most = m_BagCount, .changed = {this, &UIQuickUsePropItem::Select}});
}

void UIQuickUsePropItem::OnClickUseBtn() {
  if (!m_Config) return;
  if (!IsOfChoice()) {
    if (m_SelectCount > 0) Run(Use(m_SelectCount, {}));
    return;
  }
  const auto cell = Bag().GetBagCell(m_Config->bagType, m_Config->itemId, msg::ItemBaseType::ITEM);
  OpenPageFor(*this, "ExchangeItemPage",
              SelectReardPageParam{.bagCell = cell,
                                   .callback = {this, &UIQuickUsePropItem::OnChoseTypeUse},
                                   .OnSelectNumChange = {this, &UIQuickUsePropItem::OnChooseTypeNumChange}});
}

void UIQuickUsePropItem::OnChooseTypeNumChange(int itemId, int count) {
  // Set before Select, because its event makes the panel call GetContent, which reads this id.
  m_CurSelectItemID = itemId;
  Select(count);
}

void UIQuickUsePropItem::OnChoseTypeUse(const std::vector<std::string>& chosen, int count) { Run(Use(count, chosen)); }

Routine UIQuickUsePropItem::Use(int count, std::vector<std::string> chosen) {
  // Looked up again, as the pack may have left the bag since the page was opened.
  const auto cell = Bag().GetBagCell(m_Config->bagType, m_Config->itemId, msg::ItemBaseType::ITEM);
  if (!cell) co_return;
  // An empty choice marks a plain pack, which is sent by item id; a choice is sent with its cell.
  const auto reply = co_await (chosen.empty() ? BagLogic::SendUseCellMessage(m_Config->itemId, count)
                                              : BagLogic::SendUseCellMessage(*cell, count, std::move(chosen)));
  if (reply && reply->result == BagLogic::Done) EventManager::TriggerEvent(CommonEvent::ON_QUICK_USE_CONFIRM_USE);
}

std::map<int, int64_t> UIQuickUsePropItem::GetContent() const {
  if (!IsOfChoice()) return m_PackContent;
  const auto chosen = m_PackContent.find(m_CurSelectItemID);
  // Only the chosen item counts: a pack with 5 of one item or 3 of another gives just the 3 when
  // the second is chosen. An id that the pack does not hold gives nothing.
  return chosen == m_PackContent.end() ? std::map<int, int64_t>() : std::map{*chosen};
}
