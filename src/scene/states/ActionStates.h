#pragma once
#include "scene/states/LogicStateBase.h"

// Is in a battle, which others see only as a stance.
class AttackState : public StateWith<StateDataBase> {
 public:
  using StateWith::StateWith;

  std::string_view Animation() const override { return "standfight"; }
};

// Reels from a blow.
class HitState : public StateWith<ActionHitData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  void Clear() override;
  std::string_view Animation() const override { return data.animation; }

 private:
  float secondsLeft = 0;
};

struct OnPlayerArrestStartEventArgs {
  int64_t convoyStartTime = 0;  // of the server
  int64_t beArrestedId = 0;
  std::string beArrestedName;
};

// Lays hands on a wanted player.
class ArrestState : public StateWith<ArrestStateData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Clear() override;
};

// Leads a prisoner to the prison, or is that prisoner.
class ConvoyState : public StateWith<ConvoyStateData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Clear() override { Pair(0, 0); }
  std::string_view Animation() const override;

 private:
  void Pair(int64_t convoyGuid, int64_t beConvoyGuid) const;
};

// Waits to be taken to another scene.
class TransferState : public StateWith<TransferStateData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
};
