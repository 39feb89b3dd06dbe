/*
 * Supplies the configured reasons for a report and sends the report to the server.
 */
#include "features/chat/bans/ChatReportData.h"

#include "features/chat/GameInterface.h"
#include "network/Talk.h"
#include "protocol/chat.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<ChatReportData> chatReportDataEntry;

std::string_view ChatReportData::GetReportReasonStr(int index) {
  // The sixth reason stands first because index 0 is also the fallback: 1 to 5 give the reason of
  // the same number, while 0, 6 or -1 give ReportReason6.
  const std::string_view reasons[] = {TableConfig::ReportReason6, TableConfig::ReportReason1,
                                      TableConfig::ReportReason2, TableConfig::ReportReason3,
                                      TableConfig::ReportReason4, TableConfig::ReportReason5};
  return reasons[index > 0 && index < 6 ? index : 0];
}

void ChatReportData::CSSendReport(int64_t playerId, const std::string& words, const std::string& reason,
                                  const std::string& addReason) {
  // The server id is that of the server the player has chosen, or -1 before that; it is not looked
  // up for the reported player.
  Tell(msg::CSReportPlayer{.uuid = playerId,
                           .serverId = GameInterface::GetServerId(),
                           .relateContent = words,
                           .reason = reason,
                           .addReason = addReason});
}
