// The quads of widgets, in pixels from the top left. MANY reads eight pictures in one draw; MATERIAL obeys the one of
// a graphic.
PASSED vec2 at, uv;
PASSED vec4 color;
flat PASSED vec4 clip, inside;
flat PASSED int picture;

#ifdef VERTEX
layout(location = 0) in vec2 corner;
layout(location = 1) in vec2 cornerUv;
layout(location = 2) in vec4 cornerClip;
layout(location = 3) in vec4 cornerInside;
layout(location = 4) in vec4 cornerColor;
layout(location = 5) in float cornerPicture;
uniform vec4 whole;

void main() {
  at = corner;
  uv = cornerUv;
  color = cornerColor;
  clip = cornerClip;
  inside = cornerInside;
  picture = int(cornerPicture);
  gl_Position = vec4(((corner - whole.xy) / (whole.zw - whole.xy) * 2. - 1.) * vec2(1, -1), 0, 1);
}
#else
#ifdef MANY
uniform sampler2D pictures[8];
#else
uniform sampler2D pictures[1];
#endif
uniform sampler2D _MainTex, _Mask;
uniform bool _MainTex_Set, _Mask_Set, GrayMode;
uniform vec4 _Color, _TintColor, _MainTex_ST, _Mask_ST;
uniform float _HeatTime, _ForceX, _ForceY;

// A little sharper than the picture's size on the screen asks for.
#define READ(number) if (picture == number) return textureGrad(pictures[number], place, across, down);

vec4 Texel() {
  vec2 place = clamp(uv, inside.xy, inside.zw), across = dFdx(uv) * .7, down = dFdy(uv) * .7;
  READ(0)
#ifdef MANY
  READ(1) READ(2) READ(3) READ(4) READ(5) READ(6) READ(7)
#endif
  return vec4(1);
}

void main() {
  vec4 texel = Texel();
#ifdef MATERIAL
  vec2 shimmer = sin(uv.yx * 17. + _Time.y * _HeatTime * 6.) * vec2(_ForceX, _ForceY) * .1;
  if (_MainTex_Set) texel = texture(_MainTex, Placed(uv, _MainTex_ST) + shimmer);
  if (_Mask_Set) texel *= texture(_Mask, Placed(uv, _Mask_ST)).r;
  texel *= Multiplied(_Color * _TintColor);
#endif
  result = texel * color * float(all(greaterThan(at, clip.xy)) && all(lessThan(at, clip.zw)));
#ifdef MATERIAL
  if (GrayMode) result.rgb = vec3(Brightness(result.rgb));
#endif
}
#endif
