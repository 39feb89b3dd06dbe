/*
 * Turns an item into the action behind its use button. GetItemUseLogic reads the item's row and
 * returns a callable: for kForItemUsing it uses the item through the server, for the other types
 * it follows an entry of `uses`, which opens a page or adds chances, guided by the word in the
 * row. An empty callable means there is nothing to offer. Whether a feature is switched on is
 * tested on the click, not when the callable is made.
 */
#include "features/shops/items/ShopItemUseLogicManager.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "common/SceneChecks.h"
#include "data/items/ItemLooks.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ExtraAttempts.h"
#include "features/bag/ItemUseHelper.h"
#include "features/equipment/refine/RefinePageParam.h"
#include "features/guide/GuideManagerBase.h"
#include "features/heroes/UIFormationPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/common.h"
#include "tables/TableShopItemUse.h"

namespace {
using enum ModuleSwitchType;
using enum ShopItemUseLogicManager::UseType;

// Tells the player about a closed feature itself, so a caller only has to stop when this is false.
bool IsOpen(ModuleSwitchType feature) {
  const auto& switches = SwitchManager::Instance();
  if (switches.GetSwitchStatesBySwitchType(feature)) return true;
  switches.CreateMessagePropTips(SwitchManager::GetSwitchNameByType(feature));
  Log::Info("未开启功能");
  return false;
}

void Recruit(std::string_view pool) {
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) return Tip(T("FieldFreedAreaTips"));
  // A word that isn't a number gives pool 0.
  if (IsOpen(Switch_Recruit)) OpenPage("RecruitPage", text::ParseOr(pool, 0));
}

void OpenActivityCopy(std::string_view copy) {
  constexpr int guideOfTheFirstCopy = 13;  // which leads to another one
  if (!IsOpen(Switch_ActivityRaid)) return;
  // An unknown word also becomes COIN, and so goes on to BREAK as long as guide 13 isn't complete.
  int type = text::FindEnum<msg::ActivityRaidType>(copy).value_or(msg::ActivityRaidType::COIN);
  if (type == msg::ActivityRaidType::COIN && !GuideManagerBase::IsGuideComplete(guideOfTheFirstCopy)) {
    type = msg::ActivityRaidType::BREAK;
  }
  OpenPage("NewActivityCopyPage", type);
}

void OpenFormation(std::string_view tab) {
  // A word that names no tab falls back to the enum's zero value instead of failing.
  OpenPage("UIFormationPage",
           UIFormationPageParam{.style = FormationStyle::SELF,
                                .type = text::FindEnum<FormationType>(tab).value_or(FormationType())});
}

void OpenForge(std::string_view tab) {
  OpenPage("RefinePage", RefinePageParam{.type = text::FindEnum<RefineTabType>(tab).value_or(RefineTabType::Refine)});
}

ModuleSwitchType FeatureOf(int timesType) {
  using enum msg::TimesType;
  // Several kinds of chances share one feature, as the UNION ones share Switch_Union. The map is
  // built at the first call and kept.
  static const std::map<int, ModuleSwitchType> features = {{ARENA_TIMES, Switch_Arena},
                                                           {RAID_SAIL_LOG_TIMES, Switch_SailLog},
                                                           {SWEEP_RAID_TIMES, Switch_ActivityRaid},
                                                           {ACT_RAID_BREAK_TIMES, Switch_ActivityRaid},
                                                           {ACT_RAID_SECRET_TIMES, Switch_ActivityRaid},
                                                           {ACT_RAID_TRAIN_TIMES, Switch_ActivityRaid},
                                                           {UNION_APPLY_TIMES, Switch_Union},
                                                           {UNION_BLAG_TIMES, Switch_Union},
                                                           {UNION_BLAG_GIVE_TIMES, Switch_Union},
                                                           {UNION_DONATE_TIMES, Switch_Union},
                                                           {UNION_BATTERY_BUILD_TIMES, Switch_Union},
                                                           {UNION_TR_FIGHT_TIMES, Switch_Union},
                                                           {UNION_TASK_TIMES, Switch_Union},
                                                           {UNION_SIGN_IN_TIMES, Switch_Union},
                                                           {WILD_KILL_MONSTER_TIMES, Switch_Field},
                                                           {WILD_PVP_AWARDS_TIMES, Switch_Field},
                                                           {WILD_SCENE_PVE_BOT_SPECIAL_DROP_TIMES, Switch_Field},
                                                           {TEAM_BOSS_FIGHT_TIMES, Switch_Team}};
  const auto found = features.find(timesType);
  // A kind that isn't listed counts as Switch_DefaultAlways, so a new kind tied to a switch needs
  // a row above.
  return found == features.end() ? Switch_DefaultAlways : found->second;
}

void AddChances(std::string_view times) {
  const int type = text::FindEnum<msg::TimesType>(times).value_or(msg::TimesType());
  if (IsOpen(FeatureOf(type))) CommonMethod::CheckCopyAddCount(type, {});
}

struct Use {
  ShopItemUseLogicManager::UseType type;
  // A plain function pointer, so the lambdas below can't capture; what the row has to say comes in
  // the word.
  void (*follow)(std::string_view word);
};
// kForItemUsing has no entry, as GetItemUseLogic deals with it before it searches here.
constexpr Use uses[] = {{kForRecruit, &Recruit},
                        {kToArena,
                         [](std::string_view) {
                           if (IsOpen(Switch_Arena)) OpenPage("ArenaPage");
                         }},
                        {kToActivityRaid, &OpenActivityCopy},
                        {kForHailbell,
                         [](std::string_view) {
                           if (IsOpen(Switch_Communication)) OpenPage("BroadcastInputPage");
                         }},
                        {kForChangeName, [](std::string_view) { OpenPage("ChangeNamePage"); }},
                        {kToFormation, &OpenFormation},
                        {kToEquipRefine, &OpenForge},
                        {kForGamePlayChance, &AddChances},
                        {kOpenPage, [](std::string_view page) {
                           if (!page.empty()) OpenPage(std::string(page));
                         }}};

// Waits for the server and shows a result only when the reply says Done; a missing reply or
// another result ends it here.
Routine UseFromBag(int itemId, int count) {
  const auto reply = co_await BagLogic::SendUseCellMessage(itemId, count);
  if (!reply || reply->result != BagLogic::Done) co_return;
  const std::string name = CommonMethod::GetItemBaseName(itemId, msg::ItemBaseType::ITEM);
  ItemUseHelper::ShowResult({reply->function, reply, itemId, name, count});
}
}

void ShopItemUseLogicManager::UseItem(const msg::ItemBase& item, int count) {
  // Ids below 1 are refused before a message is sent.
  if (item.id < 1) return Log::Error("[Shop ItemUseForItemUsing] Error Inviald id");
  CoroutineManager::Instance().Run(UseFromBag(item.id, count));
}

Callback<void()> ShopItemUseLogicManager::GetItemUseLogic(const msg::ItemBase& item, int count) {
  const TableShopItemUse* row = tableShopItemUseDao.GetById(item.id);
  const auto type = row ? text::FindEnum<UseType>(row->useType) : std::nullopt;
  // Item and count are copied into the callable, since the caller's own may be gone by the time of
  // the click.
  if (type == kForItemUsing) return [item, count] { UseItem(item, count); };
  // No row, an unknown type word or a type without an entry all end in an empty callable, which
  // keeps the button hidden.
  const Use* use = type ? Find(uses, &Use::type, *type) : nullptr;
  if (!use) return {};
  // Only pointers are kept, so the table row has to stay in place until the click.
  return [row, use] { use->follow(row->useFunc); };
}
