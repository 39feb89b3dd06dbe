/*
 * Supplies the Gpu that everything draws with: that of the window if there is one, else one on an
 * EGL context without a surface. The latter is opened at the first request and kept, together with
 * its error if opening failed, so it is tried only once.
 */
#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>

#include "engine/gpu/Gpu.h"

namespace {
// Never ended: a driver that is unloaded leaves memory behind, and programs are worth keeping from run to run.
struct Offscreen {
  EGLDisplay display = EGL_NO_DISPLAY;
  EGLContext context = EGL_NO_CONTEXT;
  Gpu* gpu = nullptr;

  bool Open(EGLDisplay wanted) {
    constexpr EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    display = wanted;
    if (!eglInitialize(display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API)) return false;
    // Nothing is drawn to a surface of EGL, so the context needs no config.
    context = eglCreateContext(display, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, version);
    return context != EGL_NO_CONTEXT && MakeCurrent();
  }
  bool MakeCurrent() const { return eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context); }
};

Result<Offscreen> OpenOffscreen() {
  Offscreen offscreen;
  // Mesa's surfaceless platform is tried first, then the default display. The second try
  // overwrites what the first left in `display`.
  if (!offscreen.Open(eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr)) &&
      !offscreen.Open(eglGetDisplay(EGL_DEFAULT_DISPLAY))) {
    return Gpu::CannotBeHad(fmt::format("EGL error {:#x}", eglGetError()));
  }
  offscreen.gpu = new Gpu(false);
  return offscreen;
}
}

Result<Gpu*> Gpu::Current() {
  if (Gpu* window = OfWindow()) return window;
  // A reference to a heap object, so no destructor runs at exit.
  static const auto& offscreen = *new Result<Offscreen>(OpenOffscreen());
  if (!offscreen) return std::unexpected(offscreen.error());
  if (eglGetCurrentContext() != offscreen->context) offscreen->MakeCurrent();  // a window has come and gone
  return offscreen->gpu;
}
