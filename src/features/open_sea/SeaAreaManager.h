#pragma once
#include "data/LoginDataOf.h"
#include "features/open_sea/SeaAreaViewModel.h"
#include "network/Talk.h"
#include "protocol/kra.h"

// The player's ships as the open sea has them, and the way there. Known from the first `SendCSKraGetInfo` on, whose
// reply raises ON_KRA_GET_INFO.
class SeaAreaManager : public LoginDataOf<SeaAreaViewModel> {
 public:
  static SeaAreaManager& Instance() { return Data<SeaAreaManager>(); }

  static Reply<msg::SCKraGetInfo> SendCSKraGetInfo();
  static void SendCSKraGetPower();
  // 0: the ship, or the sea, that she was in last. It ends a search for a ladder's opponent.
  static void SendCSKraGoToSea(int64_t shipGuid, int sceneMapId);
  static void SendCSKraRepairShip(int64_t guid);

  void Listen() override;

 private:
  void OnInfo(const msg::SCKraGetInfo& info);
  void OnRepaired(const msg::SCKraRepairShip& repaired);
  void OnFuelBought(const msg::SCKraBuyEnergy& bought);
  static void OnGoToSea(const msg::SCKraGoToSea& reply);
  void SetPower(const msg::Ref<msg::KraPowerInfo>& power);
  void Refresh(const msg::KraShipInfo& info);
  void Refresh(const msg::KraShipEnergyInfo& fuel);
};
