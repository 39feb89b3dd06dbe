#pragma once
#include "data/heroes/HeroData.h"

enum class BattleORSubMember { None = -1, BattleMem = 1, SubMember = 2 };

// What pages need of a slot, whether it fights or assists.
class IFormationHero {
 public:
  virtual ~IFormationHero() = default;
  virtual std::shared_ptr<HeroData> GetBattleHero() const = 0;
  virtual std::shared_ptr<HeroData> GetBattleHeroWithDemo() const = 0;  // the one to show
};

// A position of the layout, and who fights on it.
class BattleHeroData : public IFormationHero {
 public:
  static constexpr int emptySolt = 999;

  int soltIndex = emptySolt;  // the place in the line-up, 0 for its first
  int battlePos = 0;
  int64_t playerId = 0;  // whose hero it is; 0: the player's own
  std::shared_ptr<HeroData> battleHero;
  bool isDragable = true;
  std::shared_ptr<HeroData> demoHeroData;  // lent, and shown instead while it is valid

  bool IsCaptain() const { return soltIndex == 0; }
  void SetBattleHero(std::shared_ptr<HeroData> hero) { battleHero = std::move(hero); }
  void SetBattleHero(std::shared_ptr<HeroData> hero, int64_t owner);
  std::shared_ptr<HeroData> GetBattleHero() const override { return battleHero; }
  void CleanHero();  // the position and a lent hero stay
  int GetHeroId() const { return battleHero ? battleHero->heroId : 0; }
  int GetBattleHeroId() const { return GetHeroId(); }

  void SetDemoHero(std::shared_ptr<HeroData> hero) { demoHeroData = std::move(hero); }
  bool IsHaveDemoHero() const { return demoHeroData && demoHeroData->IsValidDemoHero(); }
  std::shared_ptr<HeroData> GetBattleHeroWithDemo() const override;
  void ClearInVaildDemoHero();

  int GetSoltIndex() const { return soltIndex; }
  void SetSoltIndex(int value) { soltIndex = value; }
  int GetBattlePos() const { return battlePos; }
  void SetBattlePos(int value) { battlePos = value; }
  bool GetDragable() const { return isDragable; }
  void SetDragable(bool value) { isDragable = value; }
  int64_t GetPlayerId() const { return playerId; }
};

// A place for a hero who assists.
class SubBattleHeroData : public IFormationHero {
 public:
  int64_t playerId = 0;
  int pos = -1;  // of the assist positions; -1: empty
  std::shared_ptr<HeroData> battleHero;
  int index = 0;  // among the formation's five

  void SetBattleHero(std::shared_ptr<HeroData> hero) { battleHero = std::move(hero); }
  std::shared_ptr<HeroData> GetBattleHero() const override { return battleHero; }
  std::shared_ptr<HeroData> GetBattleHeroWithDemo() const override { return battleHero; }
  void CleanHero();

  int GetPos() const { return pos; }
  void SetPos(int value) { pos = value; }
  int GetIndex() const { return index; }
  void SetIndex(int value) { index = value; }
  int64_t GetPlayerId() const { return playerId; }
  void SetPlayerId(int64_t value) { playerId = value; }
};

using BattleSlot = std::shared_ptr<BattleHeroData>;
using SubBattleSlot = std::shared_ptr<SubBattleHeroData>;
