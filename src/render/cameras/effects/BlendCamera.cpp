/*
 * StartRender turns the camera to a texture of the screen's size; OnFrame later turns it back and
 * shows that texture in the image, which OnStart has hidden.
 */
#include "render/cameras/effects/BlendCamera.h"

#include "base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/templates/Class.h"

static Class<BlendCamera> blendCameraEntry{"BlendCamera", {{"StartRender", &BlendCamera::StartRender}}};

void BlendCamera::OnStart() {
  if (m_Image) m_Image->node.SetActive(false);
}

void BlendCamera::StartRender() {
  if (!rt) {
    rt = std::make_shared<RenderTexture>(TheScreen().width, TheScreen().height);
    rt->name = "BlendCameraTexture";
    rt->depthBits = 1;
  }
  m_cam->SetTarget(rt);
  Startframe = TheClock().frame;
}

void BlendCamera::OnFrame() {
  // The camera needs its starting frame to fill the texture: begun in frame 100, the capture ends
  // in 101 at the earliest.
  if (!Startframe || TheClock().frame <= *Startframe) return;
  Startframe.reset();
  m_cam->SetTarget(nullptr);
  if (!m_Image) return;
  m_Image->node.SetActive(true);
  m_Image->SetColor(Color::white);
  m_Image->SetTexture(rt);
}

void BlendCamera::OnDestroy() {
  if (Startframe && m_cam) m_cam->SetTarget(nullptr);
  if (rt) rt->Release();
}
