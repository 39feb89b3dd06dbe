#pragma once
#include "base/Format.h"
#include "framework/language/LanguageTool.h"

// The numbered texts of the login, most of which are shown before there is a text table.
enum class LoginText {
  Notice = 1001,
  ServerName = 1015,
  NoServers = 1022,
  NoConnection = 1023,
  CheckFailed = 1039,
  ChannelNotReady = 1040,
  ChannelLoginFailed = 1041,
  Exit = 1042,
  ReallyExit = 1048,
  UnderMaintenance = 1061,
  CrowdedServer = 1063,
  MaintainedServer = 1064,
  RecommendedServer = 1065,
  NormalServer = 1066,
  NoNewPlayers = 1067,
  ClosedServer = 1068,
  UpToDate = 1069,
  AgreeFirst = 1070,
  LoginFailed = 1087,
  BindFailed = 1090,
  RegisterFailed = 1091,
  NeedsPassword = 1092,
  NoServerList = 1240,
  RoleIsBeingDeleted = 1241,
};

template <class... A>
std::string T(LoginText key, const A&... values) {
  return text::Format(LanguageTool::GetTextNoUpdate(static_cast<int>(key)), values...);
}
