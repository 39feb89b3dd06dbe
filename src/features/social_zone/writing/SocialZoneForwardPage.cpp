/*
 * Previews and sends the forwarding of a mood, with the player's comment in front. DoOpen takes
 * the mood from the parameters and shows its original author and text; OnInput then rebuilds the
 * whole preview from the comment, the mood and its history. Publishing sends the mood's id and the
 * comment, and the answer comes back as an event that closes the page.
 */
#include "features/social_zone/writing/SocialZoneForwardPage.h"

#include "data/common/ChatMarkup.h"
#include "features/chat/emojis/EmojiManager.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/time/ServerTimerTool.h"

static PageClass<SocialZoneForwardPage> socialZoneForwardPageEntry{"SocialZoneForwardPage", PopUp};

// Owner and author are the same player and there is no history, as with a mood that nobody has
// forwarded yet.
msg::Ref<msg::Blog> SocialZoneForwardPage::Sample() {
  const msg::HeadUserInfo author{.userId = 7, .name = "Salty Meg", .headPicIndex = 112001, .level = 41};
  return msg::Blog{.blogId = 1,
                   .blogContentId = 1,
                   .createTime = ServerTimerTool::CurrentUTCJavaTime(),
                   .ownerId = author.userId,
                   .ownerUserInfo = author,
                   .content = "Whoever found my hat may keep it.",
                   .blogContent = msg::BlogContent{.originBlogId = 1,
                                                   .authorUserId = author.userId,
                                                   .authorUserInfo = author,
                                                   .content = "Whoever found my hat may keep it."}};
}

void SocialZoneForwardPage::DoOpen() {
  ZoneWritingPage::DoOpen();
  On(CommonEvent::ON_TESSALY_RECV_BLOG_FORWARD_BLOG, &SocialZoneForwardPage::OnForwarded);
  originBlog = Params().GetOr(msg::Ref<msg::Blog>());
  // The other methods check originBlog too, since it is null after an opening without a mood.
  if (!originBlog) return Close();
  const msg::BlogContent& origin = *originBlog->blogContent;
  EmojiManager::Show(*contentText, origin.content);
  nameText = origin.authorUserInfo->name;
  headIcon->SetUserInfo(*origin.authorUserInfo, false);
  // Fills the preview at once, which otherwise would wait for the first change of the text.
  OnInput();
}

std::string SocialZoneForwardPage::GetForwardText(const std::string& userName, const std::string& content) {
  return T("TESSALY_FORWARD_HISTORY_NOLINK", userName, content);
}

void SocialZoneForwardPage::OnInput() {
  if (!originBlog) return;
  // The order is the new comment, then the owner of the mood being forwarded, then the earlier
  // forwards as the history lists them. With history entries A and B, the preview reads comment,
  // owner, A, B.
  std::string preview = ChatMarkup::OfMessage(moodInput->GetText());
  preview += GetForwardText(originBlog->ownerUserInfo->name, originBlog->content);
  for (const auto& forward : originBlog->forwardHistoryes)
    preview += GetForwardText(forward->forwardUserInfo->name, forward->content);
  EmojiManager::Show(*forwardText, preview);
}

void SocialZoneForwardPage::Publish() {
  if (originBlog) SocialZoneManager::Instance().SendForwardBlog(originBlog->blogId, Typed());
}

void SocialZoneForwardPage::OnForwarded(const msg::Ref<msg::Blog>& mood, int64_t /*blogId*/) {
  // An answer without a mood leaves the page open, with the comment still in the input.
  if (mood) Close();
}
