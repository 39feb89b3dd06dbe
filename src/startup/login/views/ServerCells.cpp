#include "startup/login/views/ServerCells.h"

#include "startup/login/views/LoginTexts.h"

static Class<LeftServerCell> leftEntry{"LeftServerCell"};
static Class<RightServerCell> rightEntry{"RightServerCell"};
static Class<RightHeroCell> heroEntry{"RightHeroCell"};
static Class<RoleCell> roleEntry{"RoleCell"};

void LeftServerCell::InitServerCell(ServerPart server, Callback<void(LeftServerCell&)> onClick) {
  serverinfo = std::move(server);
  callback = std::move(onClick);
  text = serverinfo.name;
}

void RightServerCell::Init(msg::Ref<msg::Server> server, Callback<void(RightServerCell&)> onClick) {
  Select(server && server->gid == Account().ChoosedServerGloabId());
  if (!server) return;
  info = std::move(server);
  callback = std::move(onClick);
  SetHeroList();
  content = T(LoginText::ServerName, info->did, info->name);
  SetServerType(info->state);
}

void RightServerCell::SetHeroList() {
  const auto role = Account().GetMyServerByOneServer(*info);
  hero->node.SetActive(bool(role));
  if (role) hero->InitCell(*role);
}

void RightServerCell::SetServerType(int state) {
  for (int i = 0; i < serverZhengChang.Count(); ++i) serverZhengChang[i].SetActive(i == state);
  newObj->SetActive(state == msg::ServerState::SERVER_STATE_RECOMMEND);
}

void RoleCell::InitServerCell(GameUserData::Role role, Callback<void(const GameUserData::Role&)> action) {
  roleInfo = std::move(role);
  callBack = std::move(action);
  nameLab = roleInfo->name;
  Level = fmt::format("Lv.{}", roleInfo->lv);
}

template ClassInfo& ClassInfo::Of<LeftServerCell>();
template ClassInfo& ClassInfo::Of<RightHeroCell>();
template ClassInfo& ClassInfo::Of<RightServerCell>();
template ClassInfo& ClassInfo::Of<RoleCell>();
