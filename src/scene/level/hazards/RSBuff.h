#pragma once
#include <memory>
#include <optional>

#include "base/Handle.h"

class Player;
struct TableRaidRunMapBuff;

enum class BuffApplyType { None, OperationBlood, OperationSpeed };

// What a level does to a player: once or again and again, for a time or until it is taken away.
class RSBuff {
 public:
  RSBuff(int buffId, Player& parent);
  virtual ~RSBuff();

  int BuffId() const { return buffId; }
  const TableRaidRunMapBuff* TableBuff() const { return tablebuff; }
  bool CanRemove() const;
  bool IsBuffOver() const { return isBuffOver; }

  void ExcuteBuff();
  void Update();
  virtual void ApplyBuff();
  virtual void OnRemoveBuff();

 protected:
  Handle<Player> parent;

 private:
  int buffId;
  const TableRaidRunMapBuff* tablebuff;
  bool isBuffOver;
  std::optional<double> startTime, startIntervalTime;  // of the timers that run
};

// Takes hit points.
class BloodBuff : public RSBuff {
 public:
  using RSBuff::RSBuff;
  void ApplyBuff() override;
  void OnRemoveBuff() override {}
};

namespace RSBuffFactory {
std::shared_ptr<RSBuff> Create(int buffId, Player& player);  // none for a kind that nothing handles
}
