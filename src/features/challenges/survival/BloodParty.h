#pragma once
#include <array>
#include <memory>
#include <vector>

// One of the player's heroes in the survival challenge.
struct BloodFormationHeroData {
  int heroId = 0;
  float hp = 0;  // 0 fallen, 1 unhurt
  bool willFight = false;
  int64_t power = 0;
};

// The heroes of a run, who keep their wounds, and the places of those who fight next.
struct BloodParty {
  using Hero = std::shared_ptr<BloodFormationHeroData>;
  using Members = std::vector<Hero>;

  Members ourAllHeros;                     // in the server's order
  std::array<Hero, 5> willFightHeroDatas;  // none: an empty place
  int selectWillFightIndex = 0;            // the place that the next hero takes

  void SetHeroes(Members heroes);  // nobody fights yet
  void Put(int place, Hero hero);  // none empties it
  void CloseRanks();               // those who fight stand in their order, from the first place on
  bool AIChangeHero();             // the fallen make way for the weakest who still stand; whether any did

  Members GetOurWillFightHeros() const;
  Members InOrderOfChoice() const;  // who fights, who could, who has fallen
  bool NoWillFight() const { return GetOurWillFightHeros().empty(); }
  float AllWillFightHeroHp() const;
  float AllHeroHp() const;

 private:
  bool SubAIChangeHero();
  Hero WeakestReserve() const;
};
