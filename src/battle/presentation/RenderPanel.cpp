#include "engine/cameras/Camera.h"
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"

// Names, for a template, the camera that draws a model and the ground that takes its shadow.
class RenderPanel : public Component {
 public:
  Maybe<Camera> renderCamera{this, "renderCamera"};
  Maybe<Node> shadowPanel{this, "shadowPanel"};
};

static Class<RenderPanel> renderPanelEntry{"RenderPanel"};
