#pragma once
#include "data/LoginDataOf.h"

// Whom the report page is about, and for which words.
struct ChatReportInfoData {
  int64_t reportedPlayerId = 0;
  std::string reportedName{}, reportedChat{};
};

struct ChatReportState {
  std::string ReportChatMsg;  // whose sender's portrait the player has tapped
  int64_t sender = 0;
};

// What the player reports of another one's chat.
class ChatReportData : public LoginDataOf<ChatReportState> {
 public:
  static ChatReportData& GetChatReportData() { return Data<ChatReportData>(); }
  void Quote(int64_t playerId, const std::string& words) { sender = playerId, ReportChatMsg = words; }
  std::string QuoteOf(int64_t playerId) const { return playerId == sender ? ReportChatMsg : ""; }
  void ResetReportChatMsg() { ReportChatMsg.clear(); }

  static std::string_view GetReportReasonStr(int index);  // 1 to 5; any other is the last one
  static void CSSendReport(int64_t playerId, const std::string& words, const std::string& reason,
                           const std::string& addReason);
};
