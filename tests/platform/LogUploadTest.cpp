/*
 * Sends error reports through a local upload server and checks what the game server is then told.
 * The game server first hands out a signed place for the log and one for the picture; the files go
 * there, and the report carries their addresses joined by "***". `Report` runs one such round,
 * after `GivenPlaces` has set the replies.
 */
#include "data/settings/GameUserData.h"
#include "engine/device/Gzip.h"
#include "engine/device/Picture.h"
#include "framework/events/EventManager.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/UploadServer.h"
#include "platform/Events.h"
#include "platform/LogPrinterController.h"
#include "protocol/system.h"

namespace {
struct LogUpload : Paged {
  UploadServer uploads;
  HeardEvents heard;

  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    heard.Hear(CommonEvent::LOG_UPLOAD_SUCC);
    heard.Hear(CommonEvent::LOG_CAN_UPLOAD);
  }
  void GivenPlaces(std::string log, std::string picture) {
    server.Reply(
        msg::SCCheckCanReportErrorLog{.result = 1, .fileSign = std::move(log), .imageSign = std::move(picture)});
    server.Reply(msg::SCReportErrorLog{.result = 1});
  }
  // What the server hears of a report; none if there is none.
  std::string Report(bool withPicture) {
    server.Forget();
    // Without a picture there is no call to wait for, so it counts as made from the start.
    bool isShownAgain = !withPicture;
    LogPrinterController::Instance().BeginUploadLogs(withPicture, [&] { isShownAgain = true; }, "It leaks", 2);
    const bool ended = Until([&] { return !heard.Take().empty(); }, 2000);
    EXPECT_TRUE(ended && isShownAgain);
    const auto* report = server.Last<msg::CSReportErrorLog>();
    return report ? report->urlStr : "";
  }
};

TEST_F(LogUpload, TheLogAndAPictureReachTheServer) {
  GivenPlaces(uploads.PlaceFor("log"), uploads.PlaceFor("picture"));
  // Fetched first, so that the controller exists before the warning its log must hold.
  LogPrinterController::Instance();
  Log::Warning("a plank is loose");
  EXPECT_EQ(Report(true), uploads.AddressOf("log") + "***" + uploads.AddressOf("picture"));
  const auto files = uploads.Files();
  EXPECT_TRUE(ReadPicture(files.at("picture")));
  const auto log = Gunzip(files.at("log"));
  EXPECT_TRUE(log && log->contains("a plank is loose"));
  EXPECT_EQ(server.Last<msg::CSReportErrorLog>()->bugDescription, "It leaks");

  server.Forget();
  LogPrinterController::Instance().Init();
  Push(msg::SCTellClientReportErrorLog{});
  ASSERT_TRUE(Until([&] { return server.Last<msg::CSReportErrorLog>() != nullptr; }, 2000));
  // A report that the server itself asks for has a type of its own, 5, where the player's above
  // was passed as 2.
  EXPECT_EQ(server.Last<msg::CSReportErrorLog>()->bugType, 5);
}

TEST_F(LogUpload, AFileThatDoesNotArriveHasNoAddress) {
  const std::pair<std::string, std::string> cases[] = {
      {uploads.AddressOf("log") + "?sign=wrong", "http://127.0.0.1:1/?sign=ahoy"},
      {"no place at all", "file:///tmp/x?sign=ahoy"}};
  for (const auto& [log, picture] : cases) {
    GivenPlaces(log, picture);
    // A failed upload leaves its side of "***" empty, but the report is still sent.
    EXPECT_EQ(Report(true), "***") << log;
  }
  GivenPlaces(uploads.PlaceFor("log"), uploads.PlaceFor("picture"));
  EXPECT_EQ(Report(false), uploads.AddressOf("log") + "***");
  // Without a `result` in the reply there is no report at all, unlike above.
  server.Reply(msg::SCCheckCanReportErrorLog{});
  EXPECT_EQ(Report(true), "");
}
}
