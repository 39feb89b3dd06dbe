#pragma once
#include "base/Result.h"

class Camera;
class Gpu;
struct RenderTexture;
struct Surface;

// What the frames are shown on. Chosen at start; nothing in the layers above asks which one it is.
class Display {
 public:
  enum class Kind {
    None,     // frames are counted, not drawn
    Picture,  // drawn when somebody asks for a picture; needs no screen
    Window
  };
  static Result<> Open(Kind kind, const std::string& title = {});

  virtual ~Display() = default;
  virtual void Show() {}  // the present frame
};

const RenderTexture& DrawFrame(Gpu& gpu);  // for a display to show

// These wait for the GPU.
const Surface& PaintFrame();                                // as it is now, whatever the display is
Surface Photograph(Camera& camera, int width, int height);  // what it sees now; it need not be enabled
Result<> SavePicture(const std::filesystem::path& file);
