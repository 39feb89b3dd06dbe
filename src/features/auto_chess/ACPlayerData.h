#pragma once
#include <map>

#include "features/auto_chess/field/ACHeroData.h"
#include "protocol/auto_chess.h"

struct FightPackage;

// One player of the match, as the server last told of them: their ship, their gold and their pieces.
class ACPlayerData {
 public:
  using Heroes = std::map<int, ACHeroData>;  // by the cell

  int64_t guid = 0;
  std::string nickName, icon;
  int grade = 0;
  int mapId = 0, sceneClientId = 0;  // their board; the row of TableSceneClient that shows it
  int shipId = 0, shipLevel = 0, shipExp = 0;
  int gold = 0;
  int hp = 0, hpCacheValue = 0;  // as it is shown, and as it is by now: a round's fight is seen before it counts
  int rank = 0;
  int fightLimit = 0;  // pieces that may fight
  int interest = 0, seriesWin = 0, seriesLose = 0;
  bool lockState = false;                                        // of the shop
  msg::Ref<msg::SCAutoChessMatchRes> oneMatchRes = {};           // this round's, with this player on the left
  msg::Ref<msg::SCAutoChessFightRes> oneFightResult = {};        // likewise
  msg::Ref<msg::AutoChessLoadingProgress> loadingProgress = {};  // none until the player has told of any
  Heroes herosFight, herosWait, herosShop;
  std::map<int, int> heroFashionInfo;  // by the hero

  bool IsSeeSelf() const;  // it is who plays here
  bool IsDeath() const { return hp < 1; }
  bool IsCurrentEntityPlayer() const;  // their board is on the screen

  void UpdatePlayerInfo(const msg::AutoChessPlayerInfo& told);
  void UpdateShipInfo(const msg::AutoChessShipInfo& shipInfo);
  void UpdateHeroInfo(const std::vector<msg::Ref<msg::AutoChessAreaInfo>>& areas);
  const ACHeroData& AddHeroData(msg::AutoChessAreaType type, const msg::AutoChessChessInfo& told);
  void ResetPlayerHPValue() { hp = hpCacheValue; }
  void SelfDeath();

  // What an operation has changed. The board follows if it is on the screen.
  void UpdateGridPos(const msg::AutoChessChessPosChangeInfo& change, msg::AutoChessOpType opType);
  void OnOpreateAddHeroData(const msg::AutoChessChessInfo& told, msg::AutoChessOpType opType);

  Heroes& GetHeroMap(msg::AutoChessAreaType type);
  const Heroes& GetHeroMap(msg::AutoChessAreaType type) const {
    return const_cast<ACPlayerData*>(this)->GetHeroMap(type);
  }
  std::vector<ACHeroData> GetHeroList(GridType type, int maxNum) const;  // the best ones first
  int GetHeroFashionId(int heroId) const;                                // 0 for the usual look
  FightPackage GetFightPackage() const;
  std::array<std::string, 5> GetProfitDescNext() const;  // gold: of the round, interest, victory, either series

 private:
  void AnnounceSeries() const;
  void ShowMove(const ACHeroData& from, const ACHeroData& to) const;

  bool isFirstInitShipData = true;
};
