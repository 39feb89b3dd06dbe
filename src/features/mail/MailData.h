#pragma once
#include "data/LoginDataOf.h"
#include "protocol/mail.h"

struct MailState {
  std::vector<msg::Ref<msg::CommonMailInfo>> MailDataInfo;  // as they are listed: unopened ones first, then the newest
  std::vector<msg::Ref<msg::ItemBase>> oneMailsItems;       // what the last taking of all gifts has brought
};

// The player's mailbox. It hears the replies before the page does, so the page only shows it again.
class MailData : public LoginDataOf<MailState> {
 public:
  using Mail = msg::Ref<msg::CommonMailInfo>;
  static MailData& GetMailData() { return Data<MailData>(); }

  Mail GetMailInfoById(int index) const;  // none outside of the list
  Mail GetMailInfoByMailId(int64_t mailId) const;
  int GetMailCount() const { return static_cast<int>(MailDataInfo.size()); }
  bool HasUnread() const;
  static bool HasRewards(const msg::CommonMailInfo& mail) { return !mail.items.empty() || !mail.itemBases.empty(); }
  std::vector<int64_t> GetAllMailId() const;           // those whose gifts wait
  std::vector<int64_t> GetAllCanDelateMailId() const;  // those that are done with

  static void GetMailInfo();
  void ReadMail(int64_t mailId);
  static void GetRewardItem(int64_t mailId);
  static void DeleteMail(int64_t mailId);
  bool GetMailItemsAll() const;  // whether there was anything to ask for
  bool DelateAllMail() const;

  static std::string DateStringYMD(int64_t time);
  static std::string CountdownTimeString(const msg::CommonMailInfo& mail);

  void Listen() override;

 private:
  void ReceiveRewardItem(const msg::SCGetMailItems& reply);
  void ReceiveSCGetMailItemsAll(const msg::SCGetMailItemsAll& reply);
  void ReceiveUpdateMail(const msg::SCUpdateMail& push);
  void Remove(const std::vector<int64_t>& mailIds);
  void SortMailInfo();
};
