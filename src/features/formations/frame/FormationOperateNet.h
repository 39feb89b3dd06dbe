#pragma once
#include "data/formations/FormationData.h"
#include "data/LoginData.h"

// Puts the player's formations and layouts into use, and opens new ones. What cannot be done now is told with a tip.
class FormationOperateNet : public LoginData {
 public:
  static void RequestFormationOn(int formationIndex);
  static void RequestUnlockFormation(int formationIndex);  // after a question, which names the price
  static void RequestArrayOn(const FormationData& data, int arrayId);
  static void RequestArrayUnlock(int arrayId);

  void Listen() override;
};
