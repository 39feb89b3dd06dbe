#pragma once
#include "data/activities/TheRoadOfTheStrong.h"
#include "data/LoginDataOf.h"
#include "protocol/activity.h"

class FormationData;
struct TableDominateBoss;

struct DominateSeaState {
  int _curLevelId = 0;   // the boss that is fought next; -1: all are beaten
  int _displayLvId = 0;  // the one that is shown
  int _haveResetNum = 0, _resetNeedCost = 0;
  int LastSelectBattlePos = 0;       // where the next hero goes; 0: the first free place
  bool ReturnFromOperaPage = false;  // the player has just arranged the formation
  bool IsInDominateSeaPage = false;
  std::shared_ptr<FormationData> _formation;           // of the next attempt; pages may hold it
  std::vector<TheRoadOfTheStrong::DSHeroData> _heros;  // who stands in it, of everybody in the team
};

// How far the player has come in the sea challenge of the road to strong, and whom they send next. Alone they choose as
// they like. A leader's choice counts once the server has told it to the whole team; a member brings one hero.
class DominateSeaData : public LoginDataOf<DominateSeaState> {
 public:
  using DSHeroData = TheRoadOfTheStrong::DSHeroData;
  using DSListHeroData = TheRoadOfTheStrong::DSListHeroData;
  void Listen() override;

  static void CSGetTimeLimitDominateSea();
  static void CSUpdateDominateFormation(const FormationData& formation);
  void CSStartDominateFight() const;
  static void CSDominateReady(bool isReady);
  void CSResetDominateSea() const;  // each after a question
  void CSBuyDominateReset() const;

  void OnListHero(int heroId);      // the player wants one of their heroes to come
  void OnArrayHero(int battlePos);  // and one to stay behind
  void ToNextLevel() { ShowLevel(_displayLvId + 1); }
  void ToPrevLevel() { ShowLevel(_displayLvId - 1); }

  std::vector<DSListHeroData> OrderedListHeros() const;     // whom the player may choose, the strongest first
  const TableDominateBoss* GetCurDisplayLvData() const;     // none before the server has told of the challenge
  const TableDominateBoss* GetCurProcessingLvData() const;  // the last one once all are beaten
  const DSHeroData* GetDSHero(int64_t playerId) const;
  std::string GetRecomandHeroText() const;  // of the level that is shown
  bool HasRecomandHeros() const;            // all of them stand in the formation

 private:
  using HeroInfos = std::vector<msg::Ref<msg::DominateHeroInfo>>;
  void SetData(const msg::SCGetTimeLimitDominateSea& told);
  void SetTeamData(const HeroInfos& infos, int arrayId);
  void SetSingleData();
  void TakeReady(const msg::SCDominateReady& told);
  void TakeChange(const msg::SCDominateChangeHero& told);

  void ChooseAlone(int heroId, int battlePos);
  void ChooseAsLeader(int heroId, int battlePos) const;
  bool MayLeaderPlace(int heroId) const;
  void ShowLevel(int level);
};

// One boss of the ladder.
namespace TheRoadOfTheStrong {
struct DSLevelData {
  enum Progress { NotReached, Passed, Current };

  explicit DSLevelData(const TableDominateBoss& dict) : dictLvInfo(&dict) {}
  Progress ProgressState() const;

  const TableDominateBoss* dictLvInfo;
};
}
