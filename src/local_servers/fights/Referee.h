#pragma once
#include <deque>
#include <random>

#include "local_servers/fights/Moves.h"
#include "protocol/battle.h"
#include "protocol/Message.h"

namespace sample {
struct Fighter {
  int heroId, level = 40;
  int place = 0;  // 1 to 12; 0: the next free one
  int64_t guid = 0;
  std::optional<int> points{};  // action points to begin with
  int fashion = 0;              // 0: everyday clothes
  double toughness = 1;         // of its health
  int boss = 0;                 // by which clients know what to tell of it
  double anger = 0;             // to begin with, of the hundred that an ultimate skill costs
  double might = 1;             // of its blows and its health, beside others of its level
  double wholeness = 1;         // what is left of its health as the fight begins
};
// What blows and health grow with.
constexpr double VigourAt(double level) { return 60 + 11 * level; }
constexpr double LevelWith(double vigour) { return (vigour - 60) / 11; }

struct Side {
  int64_t playerId = 0;  // 0: nobody steers it
  std::string name{};
  std::vector<std::vector<Fighter>> waves{};
  int ground = 1;  // a row of TableSceneFight; both fight on that of the right side
};

// Fights a battle out, a step at a time, and writes down what a client must be told. The same seed gives the same
// fight.
class Referee {
 public:
  struct Unit {
    msg::FightHero hero;
    Style style;
    int wave = 0, speed = 0, tricks = 0;  // used so far
    double might = 1, shield = 0, damage = 0, treat = 0;
    struct Effect {
      Buff id;
      int64_t uid;
      int rounds;
    };
    std::vector<Effect> buffs{};
    bool hasRisen = false;  // from the dead; nobody does so twice
    bool IsAlive() const { return hero.hp > 0; }
    bool Has(Buff id) const { return std::ranges::count(buffs, id, &Effect::id) > 0; }
  };
  static constexpr int maxRounds = 20;

  Referee(Side left, Side right, uint32_t seed);

  void Step();  // the next round, or the next turn; that of a unit steered by hand stays open
  void Cast(int64_t uid, int skillClass);
  void EndTurn(int64_t uid);
  void SetAuto(int camp, int state);
  void FightToTheEnd();
  void GiveUp();  // the left side
  // On a board of its own, which knows who is reached and whose turn it is.
  void Strike(int64_t uid, int skillClass, const std::vector<int64_t>& targets, double vigour = 1);
  void ForgetBuffs();  // a room does not tell of them

  std::vector<Message> TakeNews() { return std::exchange(news, {}); }
  const std::vector<msg::Ref<msg::ReplayData>>& Records() const { return records; }
  msg::FightRoom Room() const;
  const std::deque<Unit>& Units() const { return units; }
  bool IsOver() const { return winner.has_value(); }
  int Winner() const { return winner.value_or(0); }
  int Round() const { return round; }
  int64_t Uid() const { return 70'000 + seed; }

 private:
  Unit& Enlist(const Fighter& fighter, int camp, int wave);
  std::vector<Unit*> Standing(int camp);
  bool IsFree(int camp, int wave, int place) const;
  int FreePlace(int camp, int wave) const;
  msg::Sequential Order() const;

  void BeginRound();
  void BeginTurn(Unit& unit);
  void FinishTurn();
  void Judge();
  void EndFight(int winningCamp);
  const Move* Affordable(const Unit& unit, int skillClass) const;
  msg::SkillExport UseOnNearest(Unit& unit, const Move& move, int skillClass);
  msg::SkillExport Use(Unit& unit, const Move& move, int skillClass, const std::vector<Unit*>& targets);
  Unit* Fallen(int camp);
  std::vector<Unit*> Targets(const Unit& unit, const Move& move);
  void Harm(Unit& caster, Unit& target, double amount, msg::SkillCellExport& cell);
  void PutOn(const Unit& caster, Unit& target, Buff id, msg::SkillCellExport& cell);
  void Wake(Unit& caster, Unit& fallen, double health, msg::SkillCellExport& cell);
  bool SweepBack(Unit& target, int64_t buffUid, msg::SkillCellExport& cell);  // if there is room
  void HoistFlag(int camp);
  msg::SkillCellExport Summon(const Unit& caster);
  template <class M>
  void Tell(const M& message, msg::Ref<M> msg::ReplayData::* place);
  int Roll(int below) { return static_cast<int>(dice() % below); }

  std::array<Side, 2> sides;
  std::array<int, 2> waves{}, autoStates{};
  struct Flag {
    int64_t uid = 0;
    int rounds = 0;
  };
  std::array<Flag, 2> flags;  // the black one over each camp, which takes its courage
  msg::Ref<msg::SkillCellExport> afterTurn{};
  uint32_t seed;
  std::mt19937 dice;
  std::deque<Unit> units;
  std::deque<Unit*> waiting;  // for their turn in this round
  Unit* acting = nullptr;
  int round = 0, combo = 0;
  int64_t nextUid = 1;
  std::optional<int> winner;
  std::vector<Message> news;
  std::vector<msg::Ref<msg::ReplayData>> records;
};
}
