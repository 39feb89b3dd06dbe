/*
 * Lets the player pick a kind of resource found in the current scene, shows its yield, and starts,
 * stops or shortens the gathering. InitAutoPickPage builds the cells from the scene's gather
 * spots, and SetSelectResource fills in the details, called from there or by a PickCell. The
 * choice lives in the static LogicBotManager::autoCollectType, where -1 means none, so cells and
 * buttons all read the same value. A quick pick is a request to the server, and its reply arrives
 * in ShowDrops.
 */
#include "features/automatic_play/gathering/AutoPickPart.h"

#include "data/player/PlayerData.h"
#include "features/automatic_play/Botting.h"
#include "features/automatic_play/gathering/GatherKind.h"
#include "features/rewards/ShowReceived.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/collection.h"
#include "queries/TableMedicineBlo.h"
#include "queries/TableSceneBlo.h"
#include "scene/LogicBotManager.h"
#include "scene/SceneNames.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<AutoPickPart> autoPickPartEntry{"AutoPickPart"};

namespace {
Rows<TableSceneAutoGather> SpotsHere() { return TableSceneBlo::GetSceneAutoGather(CommonMethod::GetCurrentSceneId()); }

// Keeps the order of first appearance: 1, 0, 1 becomes 1, 0.
void AddNew(std::vector<int>& list, int value) {
  if (std::ranges::find(list, value) == list.end()) list.push_back(value);
}
}

void AutoPickPart::OnEnable() {
  On(&AutoPickPart::ShowDrops);
  // Frees the button from a wait that began before this part was last hidden.
  AllowQuickPick();
}

void AutoPickPart::InitAutoPickPage() {
  std::vector<int> kinds;
  for (const auto* spot : SpotsHere()) AddNew(kinds, spot->type);
  const int chosen = LogicBotManager::autoCollectType;
  chosenTarget.SetActive(chosen != -1);
  noneTarget.SetActive(chosen == -1);
  // Filled straight from the stored choice, so the details appear even if no spot here is of that
  // kind; both item lists are then empty.
  if (chosen != -1) SetSelectResource(chosen);
  targetInstance.Show(
      kinds, [this](PickCell& cell, int kind) { cell.SetMedicCell(kind, {this, &AutoPickPart::SetSelectResource}); });
  const bool isPlaying = LogicBotManager::bottingState();
  stopAutoPickBtn.SetActive(isPlaying);
  autoPickBtn.SetActive(!isPlaying);
  quickPickBtn.SetActive(!isPlaying && SwitchManager::Instance().GetSwitchStates("ConvenienceOptimize"));
}

void AutoPickPart::SetSelectResource(int kind) {
  LogicBotManager::autoCollectType = kind;
  chosenTarget.SetActive(true);
  noneTarget.SetActive(false);
  // A kind without an entry leaves name, description and picture as they were, but the item lists
  // below are still rebuilt.
  if (const GatherKind* known = GatherKind::Find(kind)) {
    choseName = T(known->name);
    choseItemDescription = T(known->description);
    ShowPicture(*choseItem, TextureType::ITEM, known->picture);
  }
  // Several spots can lead to the same resource, so each id is taken once and its yield is listed
  // once.
  std::vector<int> resources;
  for (const auto* spot : SpotsHere()) {
    if (spot->type == kind) AddNew(resources, spot->detailId);
  }
  ItemList gathered, processed;
  for (const int id : resources) {
    const auto* resource = TableSceneBlo::GetTableSceneResourceDetail(id);
    const auto item = resource ? GatheredItem(*resource) : std::nullopt;
    // A missing resource row and an unreadable result are both passed over, and the remaining
    // resources still count.
    if (!item) continue;
    gathered.push_back(*item);
    const auto* work = TableMedicineBlo::GetTableLifeSkillDecompose(item->id);
    // An item that cannot be processed stays in the gathered list and adds nothing to the second
    // one.
    if (!work) continue;
    for (const auto& things : {work->rewards, work->randomReward})
      std::ranges::copy(CommonMethod::ParseItemBase(things), std::back_inserter(processed));
  }
  collectContent = gathered;
  rateContent = processed;
}

void AutoPickPart::OnClickAutoPick() {
  // The start and stop buttons both come here. Stopping needs no target, so the missing choice
  // matters only while nothing is running.
  if (!LogicBotManager::bottingState() && LogicBotManager::autoCollectType == -1) return Tip(T("SelectBotTarget"));
  botting::Toggle(BottingType::collectio);
  PageManager::Instance().CloseNormalUIs();
}

// A refusal is no reply, so the button waits no longer than a while.
void AutoPickPart::OnClickQuickPickBtn() {
  constexpr float longest = 5;
  if (Me().vip < TableConfig::PackQuickStartUnlockLevel) return Tip(T("UnionTaskQuickStratUnlockLeveTip"));
  const GatherKind* kind = GatherKind::Find(LogicBotManager::autoCollectType);
  Tell(msg::CSFastGatherResource{.resourceType = kind ? kind->resourceType : GatherKind::None});
  // The request has gone out by now even without energy. Only the lock is skipped, so the button
  // remains usable.
  if (Coins().GetCoinValue(msg::ItemBaseType::ENERGY) <= 0) return;
  quickPickBtn->SetInteractable(false);
  CallLater(longest, {this, &AutoPickPart::AllowQuickPick});
}

void AutoPickPart::ShowDrops(const msg::SCFastGatherResource& reply) {
  AllowQuickPick();
  if (reply.dropItems.empty()) return Log::Error("NO PRIZE");
  ShowReceived(reply.dropItems);
}

// Read anew each frame, so spent or regained energy shows without an event; 30 of at most 100
// reads "30/100".
void AutoPickPart::OnFrame() {
  currentVitality = fmt::format("{}/{}", Coins().GetCoinValue(msg::ItemBaseType::ENERGY), TableConfig::maxEnergy);
}
