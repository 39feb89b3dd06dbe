// What shows its own colours: particles, trails, sprites, reflections. CLEAR can be seen through; SHEET shows one of
// four times four pictures; LAYER only counts.
PASSED vec4 color, uv;
PASSED float glow;

#ifdef VERTEX
MESH_CORNERS
uniform vec4 _Color, _MainColor, _TintColor, _MainTex_ST, _Mask_ST;

void main() {
  vec4 at = POSE * vec4(corner, 1);
  color = cornerColor * _Color * _MainColor * _TintColor;
#ifdef CLEAR
  color = Multiplied(color) * (1. - FogAt(at.xyz));
#endif
  uv = vec4(Placed(cornerUv, _MainTex_ST), Placed(cornerUv, _Mask_ST));
  glow = cornerGlow;
  gl_Position = toScreen * at;
}
#else
uniform sampler2D _MainTex, _Mask;
uniform bool _MainTex_Set, _Mask_Set, GrayMode;
uniform float _AlphaValue, _HeatTime, _ForceX, _ForceY, _SpriteNum, _SpriteNum2, _LerpValue;

// A tile's number has a bit for each corner that is clear: top right, top left, bottom right, bottom left.
// Without art the fog thins out towards those.
vec4 Tile(float number) {
  if (_MainTex_Set) return texture(_MainTex, (uv.xy + vec2(mod(number, 4.), 3. - floor(number / 4.))) / 4.);
  vec4 clear = mod(floor(number / vec4(1, 2, 4, 8)), 2.);
  return vec4(1. - smoothstep(.2, .8, mix(mix(clear.y, clear.x, uv.x), mix(clear.w, clear.z, uv.x), 1. - uv.y)));
}

void main() {
#ifdef SHEET
  vec4 shown = mix(Tile(_SpriteNum), Tile(_SpriteNum2), _LerpValue) * color;
#else
  vec2 shimmer = sin(uv.yx * 17. + _Time.y * _HeatTime * 6.) * vec2(_ForceX, _ForceY) * .1;
  vec4 shown = texture(_MainTex, uv.xy + shimmer) * color;
#endif
  if (_Mask_Set) shown *= texture(_Mask, uv.zw).r;
  if (GrayMode) shown.rgb = vec3(Brightness(shown.rgb));
#if defined LAYER
  result = vec4(1. / 255., 0., 0., 0.);
#elif defined CLEAR
  result = vec4(shown.rgb, shown.a * (1. - glow)) * _AlphaValue;
#else
  result = vec4(shown.rgb, _AlphaValue);
#endif
}
#endif
