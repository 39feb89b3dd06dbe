#include "engine/text/Face.h"

#include <ft2build.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace {
struct Library {
  FT_Library handle = nullptr;
  Library() { FT_Init_FreeType(&handle); }
  ~Library() { FT_Done_FreeType(handle); }
};

template <auto End>
struct Ends {
  void operator()(auto* thing) const { End(thing); }
};
template <class T, auto End>
using Owned = std::unique_ptr<T, Ends<End>>;
}

struct Face::Parts {
  Owned<std::remove_pointer_t<FT_Face>, FT_Done_Face> face;
  Owned<hb_font_t, hb_font_destroy> font;
  Owned<hb_buffer_t, hb_buffer_destroy> buffer{hb_buffer_create()};
  float unit = 1;  // one of the font's own, in that of the size
};

Face::Face() : parts(std::make_unique<Parts>()) {}
Face::~Face() = default;

std::unique_ptr<Face> Face::Open(const std::string& file, int index) {
  static Library library;
  FT_Face opened = nullptr;
  if (FT_New_Face(library.handle, file.c_str(), index, &opened) != 0) return nullptr;
  std::unique_ptr<Face> face(new Face);
  face->parts->face.reset(opened);
  if (!FT_IS_SCALABLE(opened)) return nullptr;
  const Owned<hb_blob_t, hb_blob_destroy> blob(hb_blob_create_from_file(file.c_str()));
  const Owned<hb_face_t, hb_face_destroy> shape(hb_face_create(blob.get(), static_cast<unsigned>(index)));
  face->parts->font.reset(hb_font_create(shape.get()));
  face->parts->unit = 1.f / static_cast<float>(hb_face_get_upem(shape.get()));
  return face;
}

uint32_t Face::GlyphOf(char32_t character) const { return FT_Get_Char_Index(parts->face.get(), character); }

ShapedText Face::Shape(std::u32string_view word) const {
  hb_buffer_t* buffer = parts->buffer.get();
  hb_buffer_reset(buffer);
  hb_buffer_set_cluster_level(buffer, HB_BUFFER_CLUSTER_LEVEL_MONOTONE_CHARACTERS);
  const int size = static_cast<int>(word.size());
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(word.data()), size, 0, size);
  hb_buffer_guess_segment_properties(buffer);
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  // Each character keeps a picture of its own.
  const std::array<hb_feature_t, 2> features{{{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END},
                                              {HB_TAG('c', 'l', 'i', 'g'), 0, 0, HB_FEATURE_GLOBAL_END}}};
  hb_shape(parts->font.get(), buffer, features.data(), features.size());

  unsigned count = 0;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  ShapedText shaped;
  shaped.letters.resize(word.size());
  for (unsigned i = 0; i < count;) {
    // What belongs together: its pictures go to its characters in order, those left over to the last one.
    unsigned next = i + 1;
    while (next < count && glyphs[next].cluster == glyphs[i].cluster) ++next;
    const size_t end = next < count ? glyphs[next].cluster : word.size();
    for (size_t character = glyphs[i].cluster; i < next; ++i, ++character) {
      Letter letter{static_cast<float>(places[i].x_advance) * parts->unit,
                    Vec2{static_cast<float>(places[i].x_offset), static_cast<float>(places[i].y_offset)} * parts->unit,
                    glyphs[i].codepoint, 0};
      if (character < end) {
        shaped.letters[character] = letter;
      } else {
        Letter& last = shaped.letters[end - 1];
        letter.shift.x += last.width;
        last.width += letter.width;
        shaped.extras.push_back({static_cast<int>(end) - 1, letter});
      }
    }
  }
  return shaped;
}

GlyphPicture Face::Render(uint32_t glyph, float pixels, float shift, bool slanted) const {
  const FT_Face face = parts->face.get();
  const FT_GlyphSlot slot = face->glyph;
  if (FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(pixels * 64 + 0.5f), 72, 72) != 0 ||
      FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) {
    return {};
  }
  if (slanted) {
    const FT_Matrix lean{0x10000, 0x3600, 0, 0x10000};
    FT_Outline_Transform(&slot->outline, &lean);
  }
  FT_Outline_Translate(&slot->outline, static_cast<FT_Pos>(shift * 64), 0);
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return {};

  const FT_Bitmap& bitmap = slot->bitmap;
  GlyphPicture picture{
      static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), slot->bitmap_left, slot->bitmap_top, {}};
  for (int y = 0; y < picture.height; ++y) {
    const uint8_t* row = bitmap.buffer + y * bitmap.pitch;
    picture.coverage.insert(picture.coverage.end(), row, row + picture.width);
  }
  return picture;
}
