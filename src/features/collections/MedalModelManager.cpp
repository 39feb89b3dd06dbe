#include "features/collections/MedalModelManager.h"

#include "base/Find.h"
#include "features/collections/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"

static const LoginDataEntry<MedalModelManager> medalModelManagerEntry;

static void ReadRow(MedalContentItemDataBase& medal, const auto* row, auto icon) {
  if (!row) return;
  medal.name = row->name;
  medal.icon = row->*icon;
  medal.desc = row->desc;
  medal.getInfo = row->getInfo;
  medal.unlockCost = row->unlockCost;
  if constexpr (requires { row->previewEffectID; }) medal.leftEffectId = row->previewEffectID;
}

void MedalContentItemDataBase::RefreshData(int type, const msg::MedalDetail& detail) {
  *this = {.tableId = detail.id,
           .medalType = type,
           .medalState = detail.state,
           .deadTime = detail.deadTime,
           .getTime = detail.getTime};
  const auto& tables = MedalModelManager::Instance();
  using enum msg::MedalType;
  if (type == MEDAL) ReadRow(*this, tables.GetTableMedal(tableId), &TableMedal::medalIcon);
  if (type == MEDAL_CHAT) ReadRow(*this, tables.GetTableMedalChat(tableId), &TableMedalChat::chatIcon);
  if (type == MEDAL_TITLE) ReadRow(*this, tables.GetTableMedalTitle(tableId), &TableMedalTitle::playerTitleIcon);
  if (type == MEDAL_MARQUEE) ReadRow(*this, tables.GetTableMedalMarquee(tableId), &TableMedalMarquee::leftIcon);
}

const MedalModelManager::Medals* MedalModelManager::GetItemDatasByType(int medalType) const {
  const auto found = dicData.find(medalType);
  return found == dicData.end() ? nullptr : &found->second;
}

void MedalModelManager::Listen() {
  On([this](const msg::SCMedalInfo& reply) {
    if (!reply.info) return;
    auto& medals = dicData[reply.info->medalType];
    medals.clear();
    for (const auto& detail : reply.info->details) medals.emplace_back().RefreshData(reply.info->medalType, *detail);
    EventManager::TriggerEvent(CommonEvent::RefreshMedalPage, int{reply.info->medalType});
  });
  On([this](const msg::SCUnlockMedal& reply) { Update(reply.info); });
  On([this](const msg::SCUseMedal& reply) { Update(reply.info); });
}

// Medals that are not listed yet stay out.
void MedalModelManager::Update(const msg::Ref<msg::MedalInfo>& info) {
  const auto listed = info ? dicData.find(info->medalType) : dicData.end();
  if (listed == dicData.end()) return;
  for (const auto& detail : info->details) {
    auto* medal = Find(listed->second, &MedalContentItemDataBase::tableId, int{detail->id});
    if (medal) medal->RefreshData(info->medalType, *detail);
  }
  EventManager::TriggerEvent(CommonEvent::RefreshMedalPage, int{info->medalType});
}

void MedalModelManager::SendCSMedalInfo(int medalType) { Tell(msg::CSMedalInfo{.medalType = medalType}); }

void MedalModelManager::SendCSUnlockMedal(int medalType, int id) {
  Tell(msg::CSUnlockMedal{.medalType = medalType, .id = id});
}

void MedalModelManager::SendCSUseMedal(int medalType, int id, bool isUse) {
  Tell(msg::CSUseMedal{.medalType = medalType, .id = id, .isUse = isUse});
}
