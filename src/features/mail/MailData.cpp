/*
 * Keeps the player's mails in one list and keeps that list in step with the server's messages. The
 * handlers set up in Listen replace, extend, mark or shrink MailDataInfo; requests leave it as it
 * is until the reply comes, except that ReadMail marks its mail at once. Sorting happens when
 * mails arrive and not when a status changes, so a mail keeps its place while it is read. Pages
 * read the list and, after a taking of all gifts, oneMailsItems.
 */
#include "features/mail/MailData.h"

#include "base/Find.h"
#include "common/ItemCommonMethod.h"
#include "data/common/ChatMarkup.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum msg::MailStatus;

static const LoginDataEntry<MailData> mailDataEntry;

// Players write some; only the system's own may have tags.
static void Clean(msg::CommonMailInfo& mail) {
  if (mail.senderPlayerId == 0) return;
  mail.title = ChatMarkup::OfName(mail.title);
  mail.sender = ChatMarkup::OfName(*mail.sender);
  mail.content = ChatMarkup::OfMessage(mail.content);
}

void MailData::Listen() {
  On([this](const msg::SCGetMailList& reply) {
    MailDataInfo = reply.mails;
    // Null entries must go first: the loop below and the comparison in SortMailInfo dereference
    // each mail.
    std::erase(MailDataInfo, nullptr);
    for (const Mail& mail : MailDataInfo) Clean(*mail);
    SortMailInfo();
  });
  On([this](const msg::SCDeleteMail& reply) { Remove({reply.mailId}); });
  On([this](const msg::SCDeleteMailAll& reply) { Remove(reply.mailId); });
  On(&MailData::ReceiveRewardItem);
  On(&MailData::ReceiveSCGetMailItemsAll);
  On(&MailData::ReceiveUpdateMail);
}

// --- what is there

MailData::Mail MailData::GetMailInfoById(int index) const { return At(MailDataInfo, index); }

MailData::Mail MailData::GetMailInfoByMailId(int64_t mailId) const {
  return Find(MailDataInfo, &msg::CommonMailInfo::id, mailId);
}

bool MailData::HasUnread() const {
  return std::ranges::any_of(MailDataInfo, [](const Mail& mail) { return mail->status == MAIL_SEALED; });
}

template <class Test>
static std::vector<int64_t> IdsOf(const std::vector<MailData::Mail>& mails, Test test) {
  std::vector<int64_t> ids;
  for (const auto& mail : mails) {
    if (test(*mail)) ids.push_back(mail->id);
  }
  return ids;
}

std::vector<int64_t> MailData::GetAllMailId() const {
  return IdsOf(MailDataInfo, [](const msg::CommonMailInfo& mail) {
    return (mail.status == MAIL_SEALED || mail.status == MAIL_READ) && !mail.itemBases.empty();
  });
}

std::vector<int64_t> MailData::GetAllCanDelateMailId() const {
  return IdsOf(MailDataInfo, [](const msg::CommonMailInfo& mail) {
    return mail.status == MAIL_READ || mail.status == MAIL_ITEMGATHERED;
  });
}

void MailData::SortMailInfo() {
  // A sealed mail sent at 100 stands before a read one sent at 900; of two read ones, 900 stands
  // before 100. Mails equal in both keep their order.
  std::ranges::stable_sort(MailDataInfo, [](const Mail& a, const Mail& b) {
    const bool isNew = a->status == MAIL_SEALED, isOtherNew = b->status == MAIL_SEALED;
    return isNew != isOtherNew ? isNew : a->sendTime > b->sendTime;
  });
}

// --- what the server says

void MailData::ReceiveRewardItem(const msg::SCGetMailItems& reply) {
  const Mail mail = GetMailInfoByMailId(reply.mailId);
  if (!mail || !reply.success) return;
  mail->status = MAIL_ITEMGATHERED;
  Tip(T("MailRewardGetSuccess"));
}

void MailData::ReceiveSCGetMailItemsAll(const msg::SCGetMailItemsAll& reply) {
  ItemList taken;
  for (const int64_t id : reply.mailId) {
    const Mail mail = GetMailInfoByMailId(id);
    if (!mail) continue;
    // The gifts are gathered before the status is set, so a mail already emptied, or an id
    // repeated in the reply, adds nothing. The test relies on the order of the enum's values.
    if (mail->status < MAIL_ITEMGATHERED) taken.insert(taken.end(), mail->itemBases.begin(), mail->itemBases.end());
    mail->status = MAIL_ITEMGATHERED;
    Tip(T("MailRewardGetSuccess"));
  }
  // What the former taking brought is dropped here, so the list holds this reply's gifts alone.
  oneMailsItems.clear();
  ItemCommonMethod::ItemCombine(taken, oneMailsItems);
}

void MailData::ReceiveUpdateMail(const msg::SCUpdateMail& push) {
  if (!push.mail) return;
  Remove({push.mail->id});  // it may be said twice
  MailDataInfo.push_back(push.mail);
  Clean(*push.mail);
  SortMailInfo();
}

void MailData::Remove(const std::vector<int64_t>& mailIds) {
  std::erase_if(MailDataInfo, [&](const Mail& mail) { return std::ranges::count(mailIds, mail->id) > 0; });
}

// --- what the player asks for

void MailData::GetMailInfo() { Ask(msg::CSGetMailList{}); }

// The status is set without waiting for an answer, so HasUnread is right straight after the call.
// It is set whatever it was before: call this for sealed mails, or one whose gifts are taken would
// count as merely read.
void MailData::ReadMail(int64_t mailId) {
  Tell(msg::SCReadMail{.mailId = mailId});
  if (const Mail mail = GetMailInfoByMailId(mailId)) mail->status = MAIL_READ;
}

void MailData::GetRewardItem(int64_t mailId) { Ask(msg::CSGetMailItems{.mailId = mailId}); }
void MailData::DeleteMail(int64_t mailId) { Ask(msg::CSDeleteMail{.mailId = mailId}); }

bool MailData::GetMailItemsAll() const {
  const auto ids = GetAllMailId();
  // With no ids nothing is sent, and the false result tells the caller that no reply will follow.
  if (!ids.empty()) Ask(msg::CSGetMailItemsAll{.mailId = ids});
  return !ids.empty();
}

bool MailData::DelateAllMail() const {
  const auto ids = GetAllCanDelateMailId();
  if (!ids.empty()) Ask(msg::CSDeleteMailAll{.mailId = ids});
  return !ids.empty();
}

// --- as pages show it

std::string MailData::DateStringYMD(int64_t time) {
  const Date day = ServerTimerTool::Java2CSTimeLocale(time);
  return fmt::format("{}-{}-{}", day.Year(), day.Month(), day.Day());
}

std::string MailData::CountdownTimeString(const msg::CommonMailInfo& mail) {
  // Times here are in milliseconds, and a mailTiming below 1 gives an empty text.
  constexpr int64_t hour = 3'600'000, day = 24 * hour;
  if (mail.mailTiming < 1) return {};
  const int64_t left = mail.sendTime + mail.mailTiming - ServerTimerTool::CurrentUTCJavaTime();
  // Days are rounded down: 60 hours left give 2. From a day downwards it is whole hours plus one:
  // 90 minutes give 1 + 1 = 2, and a time that has run out is held at 0 and gives 1.
  return left > day ? fmt::format("{}{}", left / day, T("MailCountdownContent1"))
                    : T("MailCountdownContent3", std::max<int64_t>(left, 0) / hour + 1);
}
