#pragma once
#include "data/LoginData.h"
#include "data/LoginDataOf.h"
#include "protocol/year_activity.h"

struct YearActivity {
  msg::SCYearGetMainInfo mainInfo;
  msg::SCYearGetChapterInfo chapterInfo;
  int openChapterId = 0;          // where the player has entered
  msg::StageInfo openStageModel;  // whose panel was open last
  std::vector<msg::Ref<msg::YearTaskInfo>> taskInfos;
};

// What the server has told of the anniversary's voyage.
class YearActivityDataCentre : public LoginDataOf<YearActivity> {};
inline YearActivityDataCentre& AnniversaryData() { return Data<YearActivityDataCentre>(); }

// Asks for the voyage's chapters, stages and tasks, and keeps the answers.
class YearActivityNetManager : public LoginData {
 public:
  static YearActivityNetManager& Instance() { return Data<YearActivityNetManager>(); }
  void Listen() override;

  static void CSYearGetMainInfo();
  static void CSYearGetChapterInfo(int id);
  static void CSYearTaskInfo();
  static void CSYearGetTaskReward(int taskId);
  static void CSYearChooseBuff(int stageId, int buffId);
  static void CSYearGetBoxReward(int stageId);
  static void StartStage(const msg::StageInfo& stage);  // a fight, or the choice of a bonus

 private:
  static void OnFight(bool isSettled, std::string_view separator);
  static void AskChapterAgain();
};
