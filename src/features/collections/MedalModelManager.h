#pragma once
#include "data/LoginData.h"
#include "protocol/titles.h"
#include "tables/TableMedal.h"
#include "tables/TableMedalChat.h"
#include "tables/TableMedalMarquee.h"
#include "tables/TableMedalTitle.h"

// One medal, whether the player has it or not, and what its table says of it.
struct MedalContentItemDataBase {
  int tableId = 0, medalType = 0, medalState = msg::MedalState::NOT_HAVE;
  int64_t deadTime = 0;  // below 1: it lasts
  int64_t getTime = 0;
  std::string name = {}, icon = {}, desc = {}, getInfo = {}, unlockCost = {};
  int leftEffectId = 0;

  void RefreshData(int type, const msg::MedalDetail& detail);
};

// The medals that players wear: sets, and what adorns their chats, names and logins.
class MedalModelManager : public LoginData {
 public:
  using Medals = std::vector<MedalContentItemDataBase>;
  static MedalModelManager& Instance() { return Data<MedalModelManager>(); }

  const TableMedal* GetTableMedal(int id) const { return tableMedalDao.GetById(id); }
  const TableMedalChat* GetTableMedalChat(int id) const { return tableMedalChatDao.GetById(id); }
  const TableMedalTitle* GetTableMedalTitle(int id) const { return tableMedalTitleDao.GetById(id); }
  const TableMedalMarquee* GetTableMedalMarquee(int id) const { return tableMedalMarqueeDao.GetById(id); }

  const Medals* GetItemDatasByType(int medalType) const;  // none until the server has told
  void SendCSMedalInfo(int medalType);
  void SendCSUnlockMedal(int medalType, int id);
  void SendCSUseMedal(int medalType, int id, bool isUse);

  void Listen() override;
  void Reset() override { dicData.clear(); }

 private:
  void Update(const msg::Ref<msg::MedalInfo>& info);

  std::map<int, Medals> dicData;  // by MedalType
};
