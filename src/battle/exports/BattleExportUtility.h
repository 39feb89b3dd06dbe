#pragma once
#include "battle/exports/FightExport.h"

class BattleHero;

struct BattleExportCalcRet {
  const FightExport* sourceExport = nullptr;
  float preferViewTime = 0;  // how long a buff takes to come or go
};

// The one place where a record changes the units, and the display is told.
struct BattleExportUtility {
  using HpMarks = CommonMethod::HpMarks;

  static BattleExportCalcRet CalcExport(const std::shared_ptr<FightExport>& record);
  static void CalcPropertyExport(BattleHero& target, const PropertyExport& change, bool isBuff);

  static void CalcHpExport(BattleHero& target, double deltaHp, const HpMarks& specialTypes, bool isSourceBuff);
  static void CalcSheildExport(BattleHero& target, double deltaSheild, const HpMarks& specialTypes, bool isSourceBuff);
  static void CalcPainExport(BattleHero& target, double deltaPain, bool isSourceBuff);
  static void CalcAngerExport(BattleHero& target, double deltaAnger);
  static void CalcActionPoint(BattleHero& target, int deltaValue, bool isCalcFake);
  static void CalcMaxHpExport(BattleHero& target, double newValue);
  static void CalcSourceMaxHpExport(BattleHero& target, double newValue);
  static void CalcMaxPainExport(BattleHero& target, double newValue);
};
