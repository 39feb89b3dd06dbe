#pragma once
#include <memory>

#include "base/OrderedMap.h"
#include "data/LoginData.h"

namespace msg {
struct FashionInfo;
struct SCGetFashionInfo;
}
struct TableHeroFashion;
struct DRCharacter;

// An outfit of one hero.
struct DRFashion {
  const TableHeroFashion* tableFashion = nullptr;
  int heroId = 0;
  bool isDefault = false, isHide = false;
  bool isHave = false, isOnPlayer = false;
  bool isZhuangBei = false;  // its bonus counts
  DRCharacter* ownDrc = nullptr;

  bool IsOnHero() const;
  void Reset();
};
using DRFashionPtr = std::shared_ptr<DRFashion>;

// A hero who has outfits.
struct DRCharacter {
  int heroId = 0;
  int fashionId = 0;  // the worn one
  std::vector<DRFashionPtr> allFashions;
  std::vector<DRFashionPtr> haveFashions;  // those that are shown, owned or not
  DRFashionPtr defaultFashion;

  void AddDRFashion(DRFashionPtr fashion);
  void OnFashionAddComplete();
  bool IsHaveMoreFashions() const { return haveFashions.size() > 1; }
  void Reset() { fashionId = 0; }
};
using DRCharacterPtr = std::shared_ptr<DRCharacter>;

// The fashions that the player has collected, and the one shown in the world.
class DressingRoomData : public LoginData {
 public:
  static DressingRoomData& Instance() { return Data<DressingRoomData>(); }

  int functionState = 0;
  bool isShowInPokedex = true;
  OrderedMap<int, DRFashionPtr> allFashions;
  OrderedMap<int, DRCharacterPtr> allCharacters;
  std::vector<DRCharacterPtr> orderedCharacterList;      // those with a choice first, then by quality
  std::vector<DRCharacterPtr> haveFashionCharacterList;  // only those with a choice

  DRFashionPtr Fashion(int fashionId) const;
  DRCharacterPtr Character(int heroId) const;

  void InitData();  // from the tables
  bool IsSwitchOpen() const;
  bool IsFunctionOpen() const { return functionState > 0; }
  void OnFunctionOpenStateUpdate(std::string_view value);
  void FashionUnlock(const msg::FashionInfo& info);

  void RequestFashionInfo(bool isBlock);
  void RequestFashionUnlock(int fashionId);
  void RequestFashionEquipOnHero(int heroId, int fashionId);
  void RequestFashionEquipOnPlayer(int fashionId);  // 0 takes it off
  void RequestFashionZhuangBeiOnHero(int fashionId, int heroId);
  void RequestFashionJieChuOnHero(int fashionId, int heroId);

  void Listen() override;
  void Reset() override;

 private:
  void RefreshData(const msg::SCGetFashionInfo& reply);
  void OnHeroDressed();
  std::vector<DRCharacterPtr> GetOrderedList() const;

  // What was asked for last: the replies do not repeat it.
  int last_onhero_heroId = 0, last_onhero_fashionId = 0, last_onplayer_fashionId = 0;
};
