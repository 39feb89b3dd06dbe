#include "platform/LogPrinterController.h"

#include "base/BackgroundJobs.h"
#include "base/HandOver.h"
#include "battle/replays/files/CDNFileTool.h"
#include "data/player/PlayerData.h"
#include "data/settings/DeviceData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Captures.h"
#include "engine/device/Desktop.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "framework/events/EventManager.h"
#include "framework/log/LogManager.h"
#include "platform/Events.h"
#include "protocol/system.h"
#include "startup/device/PerformanceManager.h"
#include "ui/boxes/Confirm.h"

namespace {
constexpr int demandedByServer = 5, allowed = 1;

// Where a file may be put, and the word that opens the door: "https://host/place?sign=word".
struct Place {
  std::string address, sign;

  static std::optional<Place> Of(std::string_view told) {
    constexpr size_t nameOfSign = 5;
    const auto parts = text::Split(told, "?");
    if (parts.size() < 2 || parts[1].size() < nameOfSign || !IsWebAddress(parts[0])) return {};
    return Place{std::string(parts[0]), std::string(parts[1].substr(nameOfSign))};
  }
};

// A file on its way. Its address counts only if it arrived.
struct Parcel {
  bool done = false;
  std::string address{};
  bool Done() const { return done; }
};
using Sent = std::shared_ptr<Parcel>;

Sent Nothing() { return std::make_shared<Parcel>(Parcel{.done = true}); }

void Send(const Place& place, const std::string& file, const Sent& parcel) {
  const auto report = [=](bool arrived) { *parcel = {true, arrived ? place.address : ""}; };
  if (!Guarded("an upload", [&] { CDNFileTool::Upload(place.address, place.sign, file, report); })) report(false);
}

Sent SendLog(const std::optional<Place>& place) {
  const auto file = place ? LogManager::Instance().GetLogFile() : std::nullopt;
  if (!file) return Nothing();
  const auto parcel = std::make_shared<Parcel>();
  The<BackgroundJobs>().Add([=] {
    const std::string packed = *file + ".zip";
    const bool isPacked = CDNFileTool::CompressFiles(*file, packed);
    HandOver::Add([=] {
      if (isPacked) return Send(*place, packed, parcel);
      parcel->done = true;
    });
  });
  return parcel;
}

Sent SendPicture(const std::optional<Place>& place, const std::string& picture) {
  const std::string file = ThePaths().cache + "/report.png";
  if (!place || picture.empty() || !WriteFile(file, picture)) return Nothing();
  const auto parcel = std::make_shared<Parcel>();
  Send(*place, file, parcel);
  return parcel;
}

template <class Request>
Request FromMe() {
  return {
      .playerId = Me().playerId, .platformUid = Account().login.userName, .deviceId = DeviceData::DeviceIdentifier()};
}
}

void LogPrinterController::OnCreate() {
  LogManager::Instance();
  observer = Log::AddObserver([](Log::Kind kind, const std::string& line) {
    if (auto* files = IfMade<LogManager>()) files->AddMessageForDebug(LogMessage::FromEngine(kind, line));
  });
}
void LogPrinterController::OnDestroy() { Log::RemoveObserver(observer); }

void LogPrinterController::Init() {
  Uninit();
  HearWithin(handlers, *this,
             [this](const msg::SCTellClientReportErrorLog&) { BeginUploadLogs(true, nullptr, "", demandedByServer); });
}

void LogPrinterController::QuestForButtonState() { Run(AskWhetherAllowed()); }
Routine LogPrinterController::AskWhetherAllowed() {
  const auto answer = co_await Ask(FromMe<msg::CSCheckCanReportErrorLog>());
  if (answer) EventManager::TriggerEvent(CommonEvent::LOG_CAN_UPLOAD, answer->result == allowed ? 1 : 0);
}

void LogPrinterController::BeginUploadLogs(bool uploadPic, Callback<void()> onCustomeScreenShotCallBack,
                                           const std::string& bugDesc, int bugType) {
  upload.Stop();
  upload = Run(Upload({uploadPic, std::move(onCustomeScreenShotCallBack), bugDesc, bugType}));
}

// The picture comes first, so that nothing is kept hidden for it by a slow server.
Routine LogPrinterController::Upload(Report report) {
  std::string picture;
  if (report.withPicture) {
    co_await EndOfFrame();
    Guarded("a picture for the report", [&] { picture = Png(CaptureScreen()); });
    report.onPicture();
  }
  const auto fail = [&report] {
    Log::Warning("the report did not reach the server");
    if (report.bugType == demandedByServer) return;
    Tip(T("BugReport_Failed"));
    EventManager::TriggerEvent(CommonEvent::LOG_CAN_UPLOAD, 1);
  };
  const auto places = co_await Ask(FromMe<msg::CSCheckCanReportErrorLog>());
  if (!places || places->result != allowed) co_return fail();

  if (auto* performance = PerformanceManager::Instance()) performance->DebugCurrentStatus();
  const Sent log = SendLog(Place::Of(places->fileSign));
  const Sent shot = SendPicture(Place::Of(places->imageSign), picture);
  co_await Until([=] { return log->done && shot->done; });

  auto told = FromMe<msg::CSReportErrorLog>();
  told.urlStr = log->address + "***" + shot->address;
  told.bugType = report.bugType;
  told.bugDescription = report.description;
  if (!co_await Ask(told)) co_return fail();
  EventManager::TriggerEvent(CommonEvent::LOG_UPLOAD_SUCC);
}
