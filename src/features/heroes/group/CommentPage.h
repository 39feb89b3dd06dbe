#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/InputField.h"
#include "protocol/comments.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct CommentPageParam {
  int heroId = 0;
};

// What a player has written about a hero, and how many liked it.
class CommentFitter : public Component {
 public:
  void Show(const msg::CommentContent& comment, int place);

 private:
  void OnHeartComment() { Run(Like()); }
  Routine Like();
  void SetHearted(bool isLiked);

  Ui<Text> playerName{this, "playerName"}, commentText{this, "commentText"}, heartNumText{this, "heartNumText"};
  Ui<Node> like{this, "like"};                        // the badge of the first three
  Ui<Node> moreCommentLine{this, "moreCommentLine"};  // which parts them from the others
  Ui<Node> heartBtn{this, "heartBtn"};
  Ui<Button> unheartBtn{this, "unheartBtn", &CommentFitter::OnHeartComment};
  int64_t commentId = 0;
  int heartNum = 0;
};

// What players say of a hero. More comments come as the list is scrolled to its end.
class CommentPage : public QXPage {
 public:
  using Parameter = CommentPageParam;
  static Parameter Sample() { return {.heroId = 112001}; }
  void DoOpen() override;

 private:
  void Reload();
  void RefreshList(Vec2 position);
  void OnComment() { Run(SendComment()); }
  void OpenPortrait();
  void OpenGrowth();
  Routine GetComments();
  Routine SendComment();

  Ui<TextureKit> textureKit{this, "textureKit"};
  Ui<Text> heroName{this, "heroName"};
  Ui<Button> aboutBtn{this, "aboutBtn", &CommentPage::OpenPortrait}, growBtn{this, "growBtn", &CommentPage::OpenGrowth};
  Ui<ScrollView> commentContent{this, "commentContent", &CommentPage::RefreshList};
  Cell<CommentFitter> commentBlock{this, "commentBlock"};
  Ui<Node> emptyTip{this, "emptyTip"};
  Ui<InputField> commentInput{this, "commentInput"};
  Ui<Button> sendBtn{this, "sendBtn", &CommentPage::OnComment};
  std::vector<msg::Ref<msg::CommentContent>> commentList;
  int heroId = 0;
  Running fetching;
};
