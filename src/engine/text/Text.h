#pragma once
#include "engine/layout/Alignment.h"
#include "engine/layout/LayoutSource.h"
#include "engine/text/TextLayout.h"
#include "engine/widgets/Graphic.h"

struct SpriteSheet;
struct TextBox;

// A text in its node's rectangle. Knows the tags color, size, b, i, u, link and sprite; places count characters
// without them.
class Text : public Graphic, public LayoutSource {
 public:
  Text();

  const std::string& GetText() const { return text; }  // as it was set, with its tags
  void SetText(std::string value);
  void SetMain(std::string value) { SetText(std::move(value)); }
  void SetMain(std::integral auto number) { SetText(fmt::format("{}", number)); }

  static constexpr std::string_view BoldFont = "bold";
  const std::string& Font() const { return font; }
  void SetFont(std::string value) { Change(font, std::move(value)); }
  float Size() const { return size; }  // of the letters
  void SetSize(float value) { Change(size, value); }
  float LineSpacing() const { return lineSpacing; }
  ::Alignment Alignment() const { return alignment; }
  void SetAlignment(::Alignment value) { Change(alignment, value); }
  bool Wrap() const { return wrap; }  // breaks lines that are too long
  void SetWrap(bool value) { Change(wrap, value); }
  bool Overflow() const { return overflow; }  // shows lines below the rectangle too
  void SetOverflow(bool value) { Change(overflow, value); }
  bool BestFit() const { return bestFit; }  // letters get smaller until all of them fit in
  void SetBestFit(bool value) { Change(bestFit, value); }

  bool Tags() const { return tags; }  // else they are text like any other
  void SetTags(bool value) { Change(tags, value); }

  float PreferredWidth() const { return Measured().preferredWidth; }  // without wrapping
  float PreferredHeight() const;                                      // at the present width
  const std::vector<TextLayout::Line>& Lines() const { return LaidOut().layout.lines; }
  const std::u32string& Characters() const { return Measured().marked.characters; }
  int CharacterAt(Vec2 point) const;  // in the rectangle, seen from its pivot; -1: none
  Vec2 PlaceOf(int character) const;  // at its left, on its line; that behind the last one too

  Wanted Wants(Axis axis) const override {
    return {-1, axis == Axis::Horizontal ? PreferredWidth() : PreferredHeight(), -1};
  }
  void SetNativeSize() override;
  void Fill(Quads& quads) override;

 protected:
  const MarkedText& Marked() const { return Measured().marked; }
  virtual void TextChanged() {}
  virtual const SpriteSheet* Sprites() const { return nullptr; }

 private:
  // What was worked out from the text, kept until something changes that it depends on.
  struct Work {
    bool measured = false, laidOut = false;
    int letters = 0;  // Letters::Changes() when it was measured
    MarkedText marked;
    ShapedText shaped;
    TextLayout layout;
    float preferredWidth = 0, unwrappedHeight = 0, size = 0;
    Vec2 box;
  };

  template <class T>
  void Change(Setting<T>& setting, T value) {
    if (*setting == value) return;
    setting = value;
    MarkText();
  }
  void MarkText();
  const Work& Measured() const;
  const Work& LaidOut() const;
  void LayOutAt(float letterSize) const;
  TextBox Box() const;

  Setting<std::string> text{this, "text"}, font{this, "font"};
  Setting<float> size{this, "size", 24.f}, lineSpacing{this, "lineSpacing", 1.f};
  Setting<::Alignment> alignment{this, "alignment", ::Alignment::UpperLeft};
  Setting<bool> wrap{this, "wrap", true}, overflow{this, "overflow"}, bestFit{this, "bestFit"};
  Setting<bool> tags{this, "tags", true};
  mutable Work work;
};
extern template ClassInfo& ClassInfo::Of<Text>();
