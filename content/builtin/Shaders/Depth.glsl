// Writes how far things are, as a part of the far plane: coarsely in red, finely in green. SHADOW only fills the
// depth buffer.
PASSED float far;

#ifdef VERTEX
MESH_CORNERS

void main() {
  vec4 at = POSE * vec4(corner, 1);
  far = dot(at.xyz - eye.xyz, forward.xyz) / max(forward.w, .001);
  gl_Position = toScreen * at;
}
#else
void main() {
#ifndef SHADOW
  result = vec4(floor(far * 255.) / 255., fract(far * 255.), 0, 1);
#endif
}
#endif
