#pragma once
#include "features/mysterious_sea/voyage/SeaTeamMemberInfo.h"
#include "features/mysterious_sea/voyage/TreasureCompass.h"
#include "features/ships/FightCDScript.h"
#include "scene/IScenePage.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/QXPage.h"

struct CountdownArgs;
enum class CountdownEndType;

// What is left of the voyage. It counts on by itself between two messages.
class SeaLeftTimeCountDown : public Component {
 public:
  void StartCountDown(int64_t milliseconds);

 private:
  void OnFrame() override;
  Ui<Text> timeText{this, "timeText"};
  int64_t leftTime = 0, startTick = 0;
};
extern template ClassInfo& ClassInfo::Of<SeaLeftTimeCountDown>();

// The treasure map: its six pieces light up as the crew finds them.
class TreatureMap : public Component {
 public:
  void LightMapChips(const std::vector<msg::Ref<msg::MSeaTreasureChipInfo>>& chips, bool isAll);
  void GetTreature();  // it is complete
  void Forget();

 private:
  void Show();
  Ui<Text> remindText{this, "remindText"};
  Ui<Node> combinedText{this, "combinedText"};
  UiList<Image> maps{this, "maps", 6};
  std::set<int> lit;
};
extern template ClassInfo& ClassInfo::Of<TreatureMap>();

// Shows rewards, one after the other.
class ItemRewardTrigger : public Component {
 public:
  void ShowReward(std::vector<msg::Ref<msg::ItemBase>> items);

 private:
  Routine ShowAll(std::vector<msg::Ref<msg::ItemBase>> items);
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
  Running showing;
};
extern template ClassInfo& ClassInfo::Of<ItemRewardTrigger>();

// What lies over the scenes of the mysterious sea: companions, the time that is left, what the player carries, the
// treasure map, and the way to the treasure.
class SeaPage : public QXPage, public IScenePage {
 public:
  static void Sample();
  void DoOpen() override;
  void PlayHideTween(bool hide, bool) override { all.SetActive(!hide); }

 private:
  void OnFrame() override;
  void ReceiveSCMSeaInfo(const msg::SCMSeaInfo& told);
  void ReceiveSCMSeaPosUpdateInfo(const msg::SCMSeaPosUpdateInfo& told);
  void ReceiveTreasure(const msg::Ref<msg::MSeaTreasureInfo>& treasure);
  void OnCountdownBegin(const CountdownArgs& args);
  void OnCountdownEnd(const CountdownArgs& args, CountdownEndType end);
  void UpdateTeamMemberPositionInSameScene();
  SeaTeamMemberInfo* CardOf(int64_t playerId, bool takesFree);
  void OnExitClick();

  Ui<Node> all{this, "all"};
  UiList<SeaTeamMemberInfo> seaTeamInfoData{this, "seaTeamInfoData"};
  Ui<SeaLeftTimeCountDown> countDownTime{this, "countDownTime"};
  Ui<TreatureMap> treatureMap{this, "treatureMap"};
  UiList<CommonIcon> miniBag{this, "miniBag", 6};
  Ui<ItemRewardTrigger> itemRewardTrigger{this, "itemRewardTrigger"};
  Ui<FightCDScript> fightCD{this, "fightCD"};
  Ui<Button> exitBtn{this, "exitBtn", &SeaPage::OnExitClick};

  Vec3 islandPosition;
  LogicFrame logicFrame{0.1f};
  TreasureCompass treasureCompass;
};
