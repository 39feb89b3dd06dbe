#pragma once
#include "features/social_zone/pictures/ImageTool.h"
#include "ui/pages/QXPage.h"

class UIEventListener;

// Pictures to look at: of the web, which may be saved, or the player's own, of which one may be taken out.
struct SocialZoneLookImageParam {
  enum class LookType { Save, Delete };
  std::vector<ImageTool::Picture> textures = {};
  std::vector<std::string> urls = {};  // in place of them
  LookType type = LookType::Save;
  int index = 0;  // which one is shown first
};

// One picture at a time, as large as it is; the next one comes by a swipe or a button. A long press offers to save it.
class SocialZoneLookImagePage : public QXPage {
 public:
  using Parameter = SocialZoneLookImageParam;
  using LookType = SocialZoneLookImageParam::LookType;
  static Parameter Sample();
  void OnCreate() override;
  void OnFrame() override;
  void OnDestroy() override;
  void DoOpen() override;

 private:
  void OnLoaded(size_t place, const ImageTool::Picture& texture);
  void Refresh(const std::vector<ImageTool::Picture>& textures);
  void MoveToIndex(int target, bool smooth);
  int NearestTo(float x) const;
  bool IsOnImage(const UIEventListener& pointer) const;

  void OnDragBegun(UIEventListener& pointer);
  void OnDragged(UIEventListener& pointer);
  void OnDragEnd(UIEventListener& pointer);
  void OnPressed(UIEventListener& pointer);
  void OnReleased(UIEventListener& pointer);
  void OnTapped(UIEventListener& pointer);

  void OnClickLeft() { MoveToIndex(curIndex - 1, true); }
  void OnClickRight() { MoveToIndex(curIndex + 1, true); }
  void OnClickSave();
  void OnClickDelete();

  Ui<Node> imageScrollView{this, "imageScrollView"};
  Ui<Button> leftButton{this, "leftButton", &SocialZoneLookImagePage::OnClickLeft};
  Ui<Button> rightButton{this, "rightButton", &SocialZoneLookImagePage::OnClickRight};
  Ui<Button> saveButton{this, "saveButton", &SocialZoneLookImagePage::OnClickSave};
  Ui<Button> deleteButton{this, "deleteButton", &SocialZoneLookImagePage::OnClickDelete};

  LookType type = LookType::Save;
  std::vector<std::string> urls;
  std::vector<ImageTool::Picture> loaded;
  size_t loadedCount = 0;
  std::vector<Handle<RawImage>> listImages;
  Handle<Rect> content;  // moves with the finger
  int curIndex = 0;
  bool dragging = false;
  float speed = 0;
  std::optional<double> pointerDownTime;
  Running moving;
};
