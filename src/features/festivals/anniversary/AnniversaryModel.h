#pragma once
#include "features/festivals/anniversary/MvcPage.h"
#include "features/festivals/anniversary/YearActivityNetManager.h"

// The chapter that the player sails through.
class AnniversaryModel : public BaseModel {
 public:
  struct stageModel {
    msg::StageInfo info;
    int preState = msg::YeatStageState::NOACTIVE;  // when this device last drew it

    bool IsFinished() const { return info.state == msg::YeatStageState::FINISH; }
    bool WasJustCleared() const { return preState == msg::YeatStageState::ACTIVE && IsFinished(); }
  };

  void OnInit() override;
  void registerHandler() override;

  int currentId = 0;  // the chapter
  std::vector<stageModel> stage_models;
  std::vector<msg::Ref<msg::YearBuff>> buffList;  // that the player holds here
  std::vector<msg::Ref<msg::ItemBase>> buyActCost;
  int todayBuyActTimes = 0;
  bool isInfoPartOpen = false;
  msg::StageInfo currentOpentModel;

  bool IsCleared() const { return !stage_models.empty() && stage_models.back().IsFinished(); }
  int RefreshNextStage() const;  // from 1: where the marker stands; 0: nowhere
  int ship_Position() const { return IsCleared() ? RefreshNextStage() : std::max(RefreshNextStage() - 1, 0); }
  int64_t Stamina() const;
  int PurchasesLeft() const { return static_cast<int>(buyActCost.size()) - todayBuyActTimes; }

 private:
  void OnRefresh();
  void OnRefreshTodayBuyActTimes(int times);
  void OpenInfoPart(bool open);
};

class AnniversaryCtrl : public BaseCtrl<AnniversaryModel> {
 public:
  void stageButtonClick(int index);
  void infoPartCloseButtonClick();
  void BoxGetButtonClick(int index);
  void fightButtonClick();
  void SaoDanButtonClick();
  void ChongZhiButtonClick();
  void AddTiliButtonClick();

  // What both maps of the voyage lead to.
  static void taskButtonClick() { YearActivityNetManager::CSYearTaskInfo(); }
  static void bzButtonClick();
  static void shopButtonClick();

 private:
  Routine BuyStamina(std::string soldOut);
  Routine Reset();
};
