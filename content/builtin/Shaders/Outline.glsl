// The back of a figure, blown up by about a pixel.
PASSED vec3 color;

#ifdef VERTEX
MESH_CORNERS
uniform vec4 _LineColor;
uniform bool GrayMode;

void main() {
  mat4 pose = POSE;
  vec3 at = (pose * vec4(corner, 1)).xyz, away = mat3(pose) * (outward.xyz * 2. - 1.);
  float height = length(vec3(toScreen[0][1], toScreen[1][1], toScreen[2][1]));
  float pixel = 2. * (toScreen * vec4(at, 1)).w / (height * 720.);
  at += away * min(1.5 * pixel / max(length(away), 1e-6), .035);
  at -= ToEye(at) * length(pose[0].xyz) * .07;  // behind the face that eyes and buttons lie on, and the front of a cape
  color = mix(cornerColor.rgb * .25, _LineColor.rgb, _LineColor.a);
  color = Fogged(GrayMode ? vec3(Brightness(color)) : color, FogAt(at));
  gl_Position = toScreen * vec4(at, 1);
}
#else
void main() { result = vec4(color, 1); }
#endif
