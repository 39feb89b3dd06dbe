/*
 * Fills the box inside a forwarded mood. It is given the forward, but the author, words and
 * pictures all come from its blogContent.
 */
#include "features/social_zone/moods/SocialZoneOriginBlog.h"

#include "features/chat/emojis/EmojiManager.h"
#include "features/social_zone/SocialZoneManager.h"
#include "tables/TableTextBlo.h"

static Class<SocialZoneOriginBlog> socialZoneOriginBlogEntry{"SocialZoneOriginBlog"};

void SocialZoneOriginBlog::RefreshData(const msg::Ref<msg::Blog>& mood) {
  data = mood;
  const msg::BlogContent& origin = *data->blogContent;
  headIcon->SetUserInfo(*origin.authorUserInfo, true);
  nameText = origin.authorUserInfo->name;
  // Of a deleted original the author stays, while a notice replaces the words and the pictures go.
  EmojiManager::Show(*contentText, origin.isDelete ? T("TESSALY_MOOD_HAS_DELETE") : origin.content);
  bottom->Show(origin.isDelete ? std::vector<std::string>() : origin.images);
}

void SocialZoneOriginBlog::OnPress() {
  // The forward's own blogId would lead to the forward and not to what it quotes.
  if (data) SocialZoneManager::Instance().OpenBlogDetail(data->blogContent->originBlogId);
}
