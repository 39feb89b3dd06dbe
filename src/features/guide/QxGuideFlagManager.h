#pragma once
#include <map>

#include "framework/core/Singleton_Plano.h"

// What has happened that guides begin with or wait for. A few of the flags are kept by the server.
class QxGuideFlagManager : public Singleton_Plano<QxGuideFlagManager> {
 public:
  QxGuideFlagManager();
  bool GetFlagValue(std::string_view key) const;
  void SetFlagValue(std::string_view key, bool value, bool Sync2Server);  // an unknown key is not kept here
  void ResetAllkeys();

 private:
  std::map<std::string, bool, std::less<>> m_flagDict;
};
