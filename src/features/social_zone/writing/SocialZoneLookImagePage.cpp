/*
 * Shows pictures side by side on one strip that is moved so that the chosen one stands in the
 * middle. They are either handed in or loaded from addresses; in the second case the strip is
 * built once the last answer has come. Drags move the strip directly, and on release it glides to
 * a picture. The place in listImages, kept in curIndex, decides which picture is saved, deleted or
 * hit by a tap. A long press brings up the save button, a tap beside the picture closes the page.
 */
#include "features/social_zone/writing/SocialZoneLookImagePage.h"

#include "base/Clock.h"
#include "engine/device/Digest.h"
#include "engine/layout/Canvas.h"
#include "engine/routines/Errand.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/pictures/UrlTextureLoader.h"
#include "features/social_zone/SocialZoneTools.h"
#include "tables/TableSocialConfig.h"
#include "ui/events/UIEventListener.h"

static PageClass<SocialZoneLookImagePage> socialZoneLookImagePageEntry{"SocialZoneLookImagePage", PopUp};

SocialZoneLookImagePage::Parameter SocialZoneLookImagePage::Sample() {
  const auto plain = [](const Color32& color) { return std::make_shared<const Texture>(Surface(640, 420, color)); };
  return {.textures = {plain({58, 124, 165, 255}), plain({222, 160, 84, 255})}, .type = LookType::Delete};
}

void SocialZoneLookImagePage::OnCreate() {
  auto& pointer = UIEventListener::Get(*imageScrollView);
  pointer.onBeginDrag = {this, &SocialZoneLookImagePage::OnDragBegun};
  pointer.onDrag = {this, &SocialZoneLookImagePage::OnDragged};
  pointer.onEndDrag = {this, &SocialZoneLookImagePage::OnDragEnd};
  pointer.onPointerDown = {this, &SocialZoneLookImagePage::OnPressed};
  pointer.onPointerUp = {this, &SocialZoneLookImagePage::OnReleased};
  pointer.onPointerClick = {this, &SocialZoneLookImagePage::OnTapped};
}

void SocialZoneLookImagePage::OnDestroy() {
  auto* loader = UrlTextureLoader::IfThere();
  // The list is emptied as it is taken, so DoOpen can call this as well and no load is given back
  // twice.
  for (const std::string& url : std::exchange(urls, {}))
    if (loader) loader->UnloadTexture(url, this);
}

void SocialZoneLookImagePage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<SocialZoneLookImageParam>();
  type = param.type;
  curIndex = param.index;
  saveButton.SetActive(false);
  deleteButton.SetActive(type == LookType::Delete);
  leftButton.SetActive(false);
  rightButton.SetActive(false);
  if (param.urls.empty()) return Refresh(param.textures);

  OnDestroy();  // of an earlier opening
  urls = param.urls;
  // The slots and the count must be ready before the first request, because OnLoaded writes by
  // place.
  loaded.assign(urls.size(), nullptr);
  loadedCount = 0;
  for (size_t i = 0; i < urls.size(); ++i) {
    // An answer may come after the page is gone, so the callback holds a handle and checks it.
    UrlTextureLoader::Instance().LoadTexture(
        urls[i], this, [page = Handle<SocialZoneLookImagePage>(this), i](const ImageTool::Picture& texture) {
          if (page) page->OnLoaded(i, texture);
        });
  }
}

void SocialZoneLookImagePage::OnLoaded(size_t place, const ImageTool::Picture& texture) {
  loaded[place] = texture;
  // Answers may come in any order. Nothing is shown until there is one for each address, so a
  // picture that fails has to be reported too.
  if (++loadedCount == urls.size()) Refresh(loaded);
}

// One that could not be loaded leaves no gap. When one picture is in the middle, its neighbours are out of sight.
void SocialZoneLookImagePage::Refresh(const std::vector<ImageTool::Picture>& textures) {
  if (content) Destroy(&content->node);
  listImages.clear();
  content = MakeNode("content", imageScrollView).GetOrAdd<Rect>();
  content->SetSize({0, 0});
  const float view = imageScrollView->rect->Size().x;
  float x = 0, widthBefore = 0;
  int first = 0;
  for (const auto& texture : textures) {
    if (!texture) continue;
    // Turns the wanted place into one among the pictures that are there. With index 2 and place 1
    // missing, the picture at place 2 becomes number 1. If the wanted one is missing itself, the
    // nearest one before it is taken, or else the first.
    if (&texture - textures.data() <= curIndex) first = static_cast<int>(listImages.size());
    const Vec2 size =
        ImageTool::GetMoodPicSize(static_cast<float>(texture->width), static_cast<float>(texture->height));
    // The wider of the two neighbours sets the step, so it holds whichever is in the middle. With
    // a view of 600 and widths of 400 and 200, the step is 300 + 200 = 500.
    if (!listImages.empty()) x += view / 2 + std::max(widthBefore, size.x) / 2;
    widthBefore = size.x;
    auto& image = MakeNode(fmt::format("image{}", listImages.size()), &content->node).Add<RawImage>();
    image.SetTexture(texture);
    image.SetTakesPointer(false);
    image.Rect().SetSize(size);
    image.Rect().SetAnchored({x, 0});
    listImages.emplace_back(image);
  }
  if (listImages.empty()) return Tip(T("TESSALY_NO_PICTURE"));
  MoveToIndex(first, false);
}

void SocialZoneLookImagePage::MoveToIndex(int target, bool smooth) {
  if (target < 0 || target >= std::ssize(listImages)) return;
  // Stopped before the way is measured, as a running move would go on shifting the strip.
  moving.Stop();
  // The strip has to end at minus the picture's place. With the picture at 500 and the strip at
  // -120, the way is -500 + 120 = -380.
  const Vec2 way{-listImages[static_cast<size_t>(target)]->Rect().Anchored().x - content->Anchored().x, 0};
  if (smooth) {
    const Errand::Part apart(nullptr);  // who presses three times wants the third picture
    moving = Run(SocialZoneTools::MoveObjectSmooth(content, way));
  } else {
    content->SetAnchored(content->Anchored() + way);
  }
  // Set while the strip may still be gliding, so that the next press counts from the target.
  curIndex = target;
  leftButton.SetActive(curIndex > 0);
  // Of three pictures, number 1 still has a right neighbour (1 <= 1) and number 2 has none. The
  // size is signed, so a single picture gives -1 and no button.
  rightButton.SetActive(curIndex <= std::ssize(listImages) - 2);
}

// Takes a point on the strip, not on the screen. At equal distances the earlier picture wins.
int SocialZoneLookImagePage::NearestTo(float x) const {
  const auto distance = [x](const Handle<RawImage>& image) { return std::abs(image->Rect().Anchored().x - x); };
  return static_cast<int>(std::ranges::min_element(listImages, {}, distance) - listImages.begin());
}

bool SocialZoneLookImagePage::IsOnImage(const UIEventListener& pointer) const {
  if (listImages.empty()) return false;
  const Rect& image = listImages[static_cast<size_t>(curIndex)]->Rect();
  return Contains(image, pointer.eventData.position, pointer.eventData.pressCamera);
}

void SocialZoneLookImagePage::OnDragBegun(UIEventListener&) {
  dragging = true;
  speed = 0;
  moving.Stop();
}

void SocialZoneLookImagePage::OnDragged(UIEventListener& pointer) {
  // A press that turns into a drag is no long press, so the waiting ends and an offered save
  // button goes away.
  pointerDownTime.reset();
  saveButton.SetActive(false);
  const PointerEvent& now = pointer.eventData;
  const auto to = ScreenToLocal(*imageScrollView->rect, now.position, now.pressCamera);
  // Both ends of the step are converted, because the strip moves in local units while the pointer
  // reports screen ones.
  const auto from = ScreenToLocal(*imageScrollView->rect, now.position - now.delta, now.pressCamera);
  if (!to || !from || !content) return;
  const float way = to->x - from->x;
  // The floor keeps a frame of no length from dividing by zero: a step of 10 then gives a speed of
  // 10,000.
  speed = way / std::max(TheClock().unscaledDelta, 0.001f);
  content->SetAnchored(content->Anchored() + Vec2{way, 0});
}

void SocialZoneLookImagePage::OnDragEnd(UIEventListener&) {
  constexpr float ahead = 0.1f;  // seconds
  dragging = false;
  // Minus the strip's place is the point now in the middle, and the speed carries it 0.1 seconds
  // further. With the strip at -200 and a speed of -2000 that is 200 + 200 = 400, so of pictures
  // at 0 and 500 the second is chosen, though the first is nearer at release.
  if (!listImages.empty()) MoveToIndex(NearestTo(-content->Anchored().x - speed * ahead), true);
}

void SocialZoneLookImagePage::OnPressed(UIEventListener& pointer) {
  if (!IsOnImage(pointer)) return;
  pointerDownTime = TheClock().unscaledTime;
  const auto place = ScreenToLocal(*imageScrollView->rect, pointer.eventData.position, pointer.eventData.pressCamera);
  // Only the place is set here, under the finger; OnFrame decides whether the button appears.
  if (place) saveButton->node.rect->SetAnchored(*place);
}
void SocialZoneLookImagePage::OnReleased(UIEventListener&) { pointerDownTime.reset(); }

void SocialZoneLookImagePage::OnFrame() {
  const double patience = TableSocialConfig::GeneralLongPressResponseTime / 1000.0;
  // The table holds milliseconds and the clock seconds, so 500 means half a second. Clearing the
  // time afterwards makes the button come up once for each press.
  if (type != LookType::Save || !pointerDownTime || TheClock().unscaledTime - *pointerDownTime <= patience) return;
  pointerDownTime.reset();
  saveButton.SetActive(true);
}

void SocialZoneLookImagePage::OnTapped(UIEventListener& pointer) {
  // With no picture in the list, IsOnImage is false and a tap closes the page wherever it lands.
  if (!dragging && !IsOnImage(pointer)) Close();
}

void SocialZoneLookImagePage::OnClickSave() {
  const auto& texture = listImages[static_cast<size_t>(curIndex)]->Texture();
  // curIndex skips pictures that failed, so it cannot index urls. If place 0 failed, picture 0 is
  // found at place 1 and takes its name from urls[1].
  const auto place = static_cast<size_t>(std::find(loaded.begin(), loaded.end(), texture) - loaded.begin());
  // The name is made from a digest of the address: the same address gives the same name, and none
  // of its characters have to be valid in a file name.
  const std::string name = Hex(Sha256(place < urls.size() ? urls[place] : "")).substr(0, 16);
  const auto saved = ImageTool::SaveImage(*texture, name + ".png");
  saveButton.SetActive(false);
  if (!saved) Log::Warning("{}", saved.error());
  Tip(T(saved ? "TESSALY_SAVE_SUCCESS" : "TESSALY_SAVE_FAILED"));
}

void SocialZoneLookImagePage::OnClickDelete() {
  if (listImages.empty()) return;
  // The picture itself goes out with the event, not its index, and the publishing page removes it
  // by comparing pointers.
  const auto texture = std::dynamic_pointer_cast<const Texture>(listImages[static_cast<size_t>(curIndex)]->Texture());
  EventManager::TriggerEvent(CommonEvent::ON_LOOK_IMAGE_DELETE, texture);
  Close();
}
