#pragma once
#include <array>

#include "data/formations/FormationData.h"
#include "data/LoginDataOf.h"

// A stage of a run. The limit challenge calls them levels; there the id is the level's number.
struct BFTollgateData {
  enum State { Locked, Current, Passed };

  int num = 0;  // from 1 on
  int tollgateId = 0, raidId = 0, state = Locked;
  std::array<int, 3> starProgresses{};  // 1: earned
  bool gotChestAwards = false, isBossLv = false;
};
using BFChangedTollgateRecord = BFTollgateData;  // a stage as it was before the last news

struct BFHeroData {
  enum State { Ready, Fallen, Out };  // who is out can't be revived

  int heroId = 0, state = Ready;
  bool setFight = false, subHero = false;  // whether they fight or assist in the formation
  double hp = 1, anger = 1;                // 0 to 1
};

struct BFRunState {
  std::shared_ptr<FormationData> formation;  // none before the server has told of the mode
  int arrowPos = 1;                          // the slot, from 1 on, that the next hero goes into; 0: all are taken
  bool ChangeFormationPageIsOpen = false;    // the mode's page will come back from there, and needs no news then
  int selectedRaidId = -1;                   // 0: none is chosen; -1: the server has told nothing yet
  std::vector<BFTollgateData> tollgates;
  std::map<int, BFChangedTollgateRecord> changedTollgates;  // by the id of the stage, until the page has shown them
  std::map<int, BFHeroData> heros;                          // by their ids
};

// Stages that are fought one after the other, by a formation that the mode keeps on this device. The bloody fight and
// the limit challenge are such runs.
class BFRun : public LoginDataOf<BFRunState> {
 public:
  // Stages.
  const BFTollgateData* GetTollgate(int tollgateId) const {
    return Find(tollgates, &BFTollgateData::tollgateId, tollgateId);
  }
  int GetCurTollgateId(bool processing) const;  // with all passed: -1 if `processing`, else the last one
  int GetNextTollgateId() const { return GetCurTollgateId(true); }
  const BFTollgateData* GetCurTollgateData() const { return GetTollgate(GetCurTollgateId(false)); }
  const BFChangedTollgateRecord* GetChangedTollgate(int tollgateId) const;
  void ClearChangedTollgateData() { changedTollgates.clear(); }
  virtual int RequiredHeroLevel() const = 0;  // at the current stage

  // Heroes.
  BFHeroData* GetHero(int heroId);  // none for one who does not take part, with a line in the log
  std::vector<const BFHeroData*> GetAllHerosWithOrdered() const;  // the best first, those who are out last

  // The formation. Each change raises ON_BF_FORMATION_CHANGE.
  BattleSlot GetSoltHero(int pos) const { return formation ? At(formation->battleHeros, pos - 1) : nullptr; }
  int GetSoltHerosNum() const { return formation ? formation->GetBattleHeroCount() : 0; }
  bool HasUnfitHero() const;
  void SelectFormationPos(int pos);  // its hero leaves, and the next one goes there
  void SelectDownHeros(int heroId, bool canRevive);
  void UpdateFormation();  // into the order of the layout
  void SaveFormationDataToLocal() const;

 protected:
  explicit BFRun(std::string_view storedAs) : storedAs(storedAs) {}

  void RestoreFormation();  // as it was last saved, without those who may not fight now
  static std::array<int, 3> StarsOf(std::span<const int> progresses);

 private:
  void UpHero(int heroId);
  void DownHero(int heroId);
  void AutoSetArrowPos();
  void OrderSlots();
  void LoadFormationDataFromLocal();
  bool MayFight(int heroId) const;
  void UpdateFormationData();
  bool IsPlaced(int heroId) const;  // to fight or to assist
  void MarkPlaced();
  std::string KeyOf(std::string_view name) const;
  int StoredId(std::string_view slot, int place) const;
  std::shared_ptr<HeroData> StoredHero(std::string_view slot, int place);

  const std::string_view storedAs;  // what its keys begin with
};
