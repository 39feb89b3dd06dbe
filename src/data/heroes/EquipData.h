/*
 * Gives equipment one record type, whether its data came from the server or from the table. The
 * item constructor runs InitData and then RefreshEquipData, which can be repeated when the server
 * sends the piece again; the id constructor reads the table alone. Sums and limits are worked out
 * on request from the public fields, whereas gemPropertyDic holds the result of the last gem
 * count.
 */
#pragma once
#include "base/Handle.h"
#include "protocol/bag.h"
#include "protocol/equipment.h"

class EquipData;
// HeroData.h includes this header, so the hero can only be declared here; including it back would
// make a circle.
class HeroData;
struct TableEquipment;
struct TableEquipRefine;

using Equips = std::vector<std::shared_ptr<EquipData>>;
using EquipItems = std::vector<msg::Ref<msg::Item>>;
using PropValues = std::vector<msg::Ref<msg::PropValue>>;
using PropLimits = std::vector<msg::Ref<msg::PropValueLimit>>;

// The table's number is cast straight to this type, so the order of the names carries meaning.
enum class EquipQuality { None, Normal, Hero };

// A piece of equipment, worn by a hero or in the bag, or a preview from the table.
class EquipData {
 public:
  EquipData() = default;
  EquipData(msg::Ref<msg::Item> item, HeroData* hero);
  EquipData(int id, int type);  // what the table says of it

  int equipId = 0;
  int64_t equipUid = 0;
  int itemType = 0;
  EquipQuality quality = EquipQuality::None;
  int equipType = 0, useLevel = 0;
  int refineLevel = 0, refineFailCount = 0, equipLevel = 0, promoteLevel = 0, resonanceLevel = 0, upgradeLevel = 0;
  double equipScore = 0;
  std::vector<msg::Ref<msg::RefineCard>> refineCardIds;
  bool IsIdentify = false, IsBind = false, isInPreset = false;
  Handle<HeroData> owner;  // none: it lies in the bag
  // Null when the id has no row or the record was made empty; check it before use.
  TableEquipment* dictData = nullptr;
  std::vector<msg::Ref<msg::Hole>> holes;
  PropValues mainProps, staticProps, randProps, rareProps, extraAttr;
  PropLimits mainPropsLimit, staticPropsLimit, randPropsLimit, rarePropsLimit;
  int relateHeroId = 0;
  // Stays -1 until a table row has been read.
  int isUREquip = -1;
  // Goes stale when holes change, until UpdateEquipGemsAttribute or GetGemProperty runs again.
  std::map<int, double> gemPropertyDic;
  msg::Ref<msg::Item> originalItem;

  void InitData(const msg::Ref<msg::Item>& item, HeroData* hero);
  void RefreshEquipData(const msg::Ref<msg::Item>& item);
  const msg::Ref<msg::Item>& GetItem() const { return originalItem; }
  // Judged by owner alone, so a table preview reads as not worn.
  bool IsEquiped() const { return static_cast<bool>(owner); }

  int GetEquipSuitId() const;
  std::vector<int> GetSuitEquipIds() const;
  int GetActiveSuitCount() const;
  bool CanResonance() const;

  bool IsHaveGemInInHole(int index) const;
  bool IsHaveGem() const;
  int GetHoleState(int index) const;
  int PunchHoleNum() const;
  int GetEquipmentDefaultHole() const;
  bool IsCanContinueExpandHole() const;
  void UpdateEquipGemsAttribute();
  static void AddAttribute(std::string_view addProps, std::map<int, double>& properties);
  PropValues GetGemProperty();

  bool IsImprove() const;  // somebody has put work into it
  // Works on the raw server message, so no record has to be built just to ask.
  static bool IsImprove(const msg::Equipment& equipment);
  int GetMaxRefineLevel() const;
  int GetMaxRefineShowLevel() const { return GetMaxRefineLevel(); }
  bool CanPromote() const;
  TableEquipRefine* GetRefineDict() const;
  bool IsCanContinueRefine() const;

  PropValues GetAllProps() const;
  std::map<int, double> GetEquipAttribute() const;
  int64_t GetPropValue(int propType) const;
  int64_t GetTransPropNum(int propId) const;
  bool IsHaveProp(int propType) const;
  std::string GetEquipCategoryName() const;

  static void SetDictProp(std::string_view text, PropValues& list);
  static void SetDictStaticProp(std::string_view text, PropValues& list);

 private:
  void ReadRow(int id);
};
