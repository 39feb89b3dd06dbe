#include "features/automatic_play/hunting/SelectTargetPage.h"

#include "data/player/PlayerData.h"
#include "features/automatic_play/Botting.h"
#include "features/automatic_play/Events.h"
#include "features/automatic_play/TableSceneBotMonsterBlo.h"
#include "queries/TableSceneBlo.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneNames.h"

static PageClass<SelectTargetPage> selectTargetPageEntry{"SelectTargetPage", PopUp};

// By BottingType.
static constexpr std::string_view kindNames[] = {"hangup_kill", "hangup_kill", "hangup_dig",
                                                 "hangup_medi", "hangup_fish", "hangup_log"};

static Vec3 PlaceOf(const TableSceneArea& area, float height) {
  return {static_cast<float>(area.centerX), height, static_cast<float>(area.centerZ)};
}

void SelectTargetPage::DoOpen() {
  QXPage::DoOpen();
  On(&SelectTargetPage::RecivedBotInfo);
  On(CommonEvent::ON_BOT_STATE_CHANGE, &SelectTargetPage::refreshText);
  LoadOpenPageData();
  HuntProgress::Request();
}

void SelectTargetPage::LoadOpenPageData() {
  const auto monsters = TableSceneBotMonsterBlo::GetSceneBotMonstersByIndex(CommonMethod::GetCurrentSceneId());
  chooseTarget.Show(monsters, [this](ChooseMonsterCell& cell, const auto* monster) { ShowMonster(cell, *monster); });
  nothingHere.SetActive(monsters.empty());
  for (int type = 1; const auto& button : item) {
    button->SetType(type, T(kindNames[type]));
    button->setNull();
    ++type;
  }
  item[0].Choose(std::to_underlying(BottingType::wild));
  refreshText();
}

void SelectTargetPage::ShowMonster(ChooseMonsterCell& cell, const TableSceneBotMonster& monster) {
  cell.SetMonsterCellData(std::string(monster.Name), monster.Position);
  cell.SelectAction = {this, &SelectTargetPage::OnSelectTarget};
  if (monster.IsTaskMonster == 1) {
    cell.SetTaskState(true);
  } else {
    const auto* area = TableSceneBlo::GetTableSceneArea(monster.SceneId, monster.Position);
    const Vec3 own = GamePlayerManager::Instance().HostPlayerPos();
    cell.SetDistanceState(area && Distance(own, PlaceOf(*area, own.y)) <= monster.MaxDistance);
  }
  cell.SetLockMask(monster.Level >= Me().level);
  cell.SetMonsterName(fmt::format("Lv{} {}", monster.Level, botting::NameOf(monster)));
}

void SelectTargetPage::RecivedBotInfo(const msg::SCSceneGetBotInfo& message) {
  BoxMaxNum = message.gainTreasureCountMax;
  SettingProgress(message.killMonsterCount, message.gainTreasureCountMax);
  progress.Take(message);
}

void SelectTargetPage::SettingProgress(int NOfKills, int Max_Boxes) {
  const bool hasMore = NOfKills < Max_Boxes;
  nSlider = hasMore ? Clamp01(static_cast<float>(NOfKills) / Max_Boxes) : 1;
  item_Box.SetActive(hasMore);
  gray_Box.SetActive(!hasMore);
}

void SelectTargetPage::OnSelectTarget(const std::string& monsterName, int position) {
  LogicBotManager::Instance().ChooseMonster(monsterName, position);
}

void SelectTargetPage::OnBotClick() {
  if (LogicBotManager::Instance().MonsterName().empty()) return Tip(T("SelectBotTarget"));
  botting::Toggle(BottingType(BotTypeItem::BotType));
  Close();
}

void SelectTargetPage::refreshText() {
  const bool isOn = LogicBotManager::bottingState();
  botTxt = T(isOn ? "HangUp_Stop" : "HangUp_Start");
  const int type = isOn ? std::to_underlying(LogicBotManager::getBottingType()) : BotTypeItem::BotType;
  if (const auto* name = At(kindNames, type)) {
    contextLabel = T(*name);
    contentLabel = TableTextBlo::GetModuleText(fmt::format("{}_desc", *name));
  }
}
