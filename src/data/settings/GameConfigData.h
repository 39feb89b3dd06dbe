#pragma once
#include <string>

// What the version check and the account's login tell the later steps.
struct GameConfigData {
  static inline std::string authCode;  // the channel's, or the account's login key
  static inline std::string serverAppVersion, appUrl;
  static inline int appMethod = -1;  // 1 offers the new application, 2 demands it
  static inline std::string gameInnerUrl, noticeUrl, barrageUrl;
  static inline std::string secretProjectUrl, secretProjectText, userAgreementUrl, userAgreementText;

  static void Reset() {
    authCode = serverAppVersion = appUrl = gameInnerUrl = noticeUrl = barrageUrl = "";
    appMethod = -1;
  }
};
