// Passes: 0 keeps what is bright, 1 halves, 2 doubles, 3 adds the glow to the picture, 4 shows what 0 keeps.
// SIMPLE has a hard threshold, and gets the glow as _BloomTex instead of the picture as _SourceTex.
PASSED vec2 place;

#ifdef VERTEX
void main() { place = Cover(); }
#else
uniform sampler2D _MainTex, _SourceTex, _BloomTex;
uniform vec4 _Filter, _ThresholdParams;
uniform float _Clamp, _Spread, _BloomIntensity;

vec3 Around(sampler2D picture, float texels) {
  vec4 step = vec4(1, 1, -1, -1) * texels / vec2(textureSize(picture, 0)).xyxy;
  return (texture(picture, place + step.xy).rgb + texture(picture, place + step.zy).rgb +
          texture(picture, place + step.xw).rgb + texture(picture, place + step.zw).rgb) / 4.;
}

vec3 Bright(vec3 color) {
#ifdef SIMPLE
  return max(color * _ThresholdParams.x + _ThresholdParams.y, 0.);
#else
  color = min(color, _Clamp);
  float most = max(color.r, max(color.g, color.b)), soft = clamp(most - _Filter.y, 0., _Filter.z);
  return color * max(_Filter.z > 0. ? soft * soft * _Filter.w : 0., most - _Filter.x) / max(most, .0001);
#endif
}

void main() {
#if defined(PASS_0) || defined(PASS_4)
  result = vec4(Bright(Around(_MainTex, 1.)), 1);
#elif defined(PASS_1)
  result = vec4(Around(_MainTex, _Spread), 1);
#elif defined(PASS_2)
  result = vec4(Around(_MainTex, _Spread / 2.), 1);
#elif defined(SIMPLE)
  result = texture(_MainTex, place) + vec4(Around(_BloomTex, .5) * _BloomIntensity, 0);
#else
  result = texture(_SourceTex, place) + vec4(Around(_MainTex, .5) * _BloomIntensity, 0);
#endif
}
#endif
