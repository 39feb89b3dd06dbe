/*
 * Answers a client that wants to send an error log with places to upload the log and a picture,
 * and accepts the report itself with a fixed result of 1.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/UploadServer.h"
#include "protocol/system.h"

namespace sample::bug_reports {
// Made when the first report is announced.
struct Desk {
  static constexpr Span span = ForNow;
  std::shared_ptr<UploadServer> uploads;
};

static SampleReplies entry{[](GameServer& server) {
  auto& desk = server.Shared<Desk>();
  server.Answer([&](const msg::CSCheckCanReportErrorLog&) {
    // Later checks reuse the same server.
    if (!desk.uploads) desk.uploads = std::make_shared<UploadServer>();
    return msg::SCCheckCanReportErrorLog{
        .result = 1, .fileSign = desk.uploads->PlaceFor("log"), .imageSign = desk.uploads->PlaceFor("picture")};
  });
  server.Reply(msg::SCReportErrorLog{.result = 1});
}};
}
