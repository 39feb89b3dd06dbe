/*
 * Leads to the carnival's pages, three of its buttons sharing OpenCarnivalTaskPage and differing
 * in the track they pass. Creation ties the red point to the gift group's table row. Opening tells
 * the server, whose reply brings the end time for the countdown.
 */
#include "features/festivals/open_server/OpenCarnivalEnterPage.h"

#include "data/common/Times.h"
#include "features/festivals/open_server/OpenCarnivalTaskPage.h"
#include "features/festivals/person/CanivalGiftPage.h"
#include "protocol/carnival.h"
#include "tables/TableGiftLeftType.h"

static PageClass<OpenCarnivalEnterPage> openCarnivalEnterEntry{"OpenCanival/OpeCarnivalEnterPage"};

void OpenCarnivalEnterPage::OnCreate() {
  // Without a row for giftId, the red point's type is left as it was.
  if (const auto* group = tableGiftLeftTypeDao.GetById(giftId)) redpoint->SetRedType(group->redpointid);
}

void OpenCarnivalEnterPage::DoOpen() {
  QXPage::DoOpen();
  On(&OpenCarnivalEnterPage::ReceiveServerInfo);
  Tell(msg::CSEnterCarnival{});
}

void OpenCarnivalEnterPage::ReceiveServerInfo(const msg::SCEnterCarnival& carnival) {
  timeTxt->CountTo(carnival.endTime, [](TimeSpan left) {
    // Zero or less shows 0 hours and 0 minutes, so an ended carnival gives no negative time.
    return left > TimeSpan() ? CommonMethod::GetTimeString3(left) : T("HourAndMinute", 0, 0);
  });
}

void OpenCarnivalEnterPage::OnClickGiftPage() {
  // The same giftId chose the red point's row, so both concern one gift group.
  OpenPage<CanivalGiftPage>({.bg = "UI_jianianhua_zuozhanbuji_juese",
                             .giftGroupID = giftId,
                             .txtBg = "UI_jianianhua_qihangbuji_wenzi",
                             .flag = 1});
}
void OpenCarnivalEnterPage::OnClickLoginPage() { OpenPage("OpenCanival/OpenCarnivalLoginPage"); }
void OpenCarnivalEnterPage::OnclickBattle() { OpenPage<OpenCarnivalTaskPage>(OpenCarnivalTrack::Chapter); }
void OpenCarnivalEnterPage::OnClickLevelUp() { OpenPage<OpenCarnivalTaskPage>(OpenCarnivalTrack::Level); }
void OpenCarnivalEnterPage::OnClickPowerIp() { OpenPage<OpenCarnivalTaskPage>(OpenCarnivalTrack::Power); }
