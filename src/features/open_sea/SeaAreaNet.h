#pragma once
#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Ref.h"

namespace msg {
struct KraRescueInfo;
struct SCBuffUpdate;
struct SCKraChangeShip;
struct SCKraRescue;
struct SCKraResourceAction;
struct SCKraReturn;
struct SCKraSyncShipEnergy;
struct SCKraUpdateShip;
struct SCUseSkill;
}

// What the server says of the open sea while one of its scenes is there: skills, fuel, what is found in the water, and
// the way out.
class SeaAreaNet : public Singleton_Plano<SeaAreaNet> {
 public:
  void SceneRegister();
  void SceneUnregister();
  static void SendCSKraQuit();
  void AwaitReturn();  // behind clouds, until the server says where the ship is

 private:
  static void OnUseSkill(const msg::SCUseSkill& use);
  static void OnBuffUpdate(const msg::SCBuffUpdate& update);
  void OnResourceAction(const msg::SCKraResourceAction& action);
  void OfferRescue();
  void OnRescue(const msg::SCKraRescue& rescue);
  static void OnSyncShipEnergy(const msg::SCKraSyncShipEnergy& fuel);
  void OnReturn(const msg::SCKraReturn& place);
  static Routine Return(std::optional<Vec3> position);
  static Routine GiveUpReturn();
  static void OnChangeShip(const msg::SCKraChangeShip& change);
  static void OnUpdateShip(const msg::SCKraUpdateShip& update);
  static void OnQuit();

  Running DelayTransferIE;
  msg::Ref<msg::KraRescueInfo> rescueInfo;  // what was offered last
};
