#pragma once
#include "features/social_zone/page/SocialZoneTab.h"
#include "features/social_zone/SocialZoneTools.h"

class SocialZoneMainItem;

// A tab with a list of moods, which comes in numbered pages. What happens to the list while the tab is hidden is done
// when it is shown again.
class SocialZoneBlogTab : public SocialZoneTab {
 public:
  void OnCreate() override;
  void OnFrame() override;

 protected:
  using ListItem = SocialZoneListItem<msg::Blog>;
  virtual void AskForPage(int page) = 0;

  void BeginAnew();  // asks for the first page
  void AddPage(const msg::Ref<msg::SCRecvBlogs>& page);
  void InsertBlog(int index, const msg::Ref<msg::Blog>& mood);
  void DeleteBlog(int64_t blogId);
  msg::Ref<msg::Blog> FindBlogById(int64_t blogId) const;
  msg::Ref<msg::Blog> FindBlogByContentId(int64_t blogContentId) const;  // the one that is no forward
  void OnScrolled(bool attachBottom) override { ShowArrow(bottomArrow, *loopVerticalScrollRect, attachBottom); }

 private:
  void WhenShown(Callback<void()> change);
  void UpdateItem(SocialZoneMainItem& cell, const ListItem& item);
  void ShowItems();
  void OnLoadMore();
  void OnClickCommentButton(int64_t blogId);

  Ui<B3LoopVerticalScrollRect> loopVerticalScrollRect{this, "loopVerticalScrollRect"};
  Ui<Node> bottomArrow{this, "bottomArrow"}, emptyListShow{this, "EmptyListShow"};
  std::shared_ptr<std::vector<ListItem>> listItems = std::make_shared<std::vector<ListItem>>();
  std::deque<Callback<void()>> waitUpdateActions;
  int curPage = 0;
};
