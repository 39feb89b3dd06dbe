// What cutscenes do to the whole picture. FOCUS has four passes: 0 tells how much each place is out of focus, 1 and 2
// blur across and up, 3 puts the blurred picture where it belongs.
PASSED vec2 place;

#ifdef VERTEX
void main() { place = Cover(); }
#else
uniform sampler2D _MainTex;

vec4 At(vec2 where) { return Inside(_MainTex, where); }

#if defined(FOCUS)
uniform sampler2D _CameraDepthTexture, _CocTex, _BlurTex;
uniform float _BlurSize, _FocusDistance, _FocusRange, _FocusAttenuation, _factor_a, _factor_b;

vec4 Blurred(vec2 way) {
  const float weights[4] = float[](.4, .15, .1, .05);
  vec2 step = way * _BlurSize / vec2(textureSize(_MainTex, 0));
  vec4 sum = At(place) * weights[0];
  for (int i = 1; i < 4; ++i) sum += (At(place + step * float(i)) + At(place - step * float(i))) * weights[i];
  return sum;
}

void main() {
#if defined(PASS_0)
  float far = dot(WorldAt(place, texture(_CameraDepthTexture, place).r) - eye.xyz, forward.xyz);
  float away = abs(far - _FocusDistance) - _FocusRange / 2.;
  float blur = clamp(away / max(_FocusRange, .001) * _FocusAttenuation, 0., 1.);
  result = vec4(vec3(blur * _factor_a + _factor_b), 1);
#elif defined(PASS_1)
  result = Blurred(vec2(1, 0));
#elif defined(PASS_2)
  result = Blurred(vec2(0, 1));
#else
  result = mix(At(place), texture(_BlurTex, place), texture(_CocTex, place).r);
#endif
}

#elif defined(INVERTED)
void main() {
  vec4 own = At(place);
  result = vec4(own.a - own.rgb, own.a);
}

#elif defined(SHAKE)
uniform vec4 _EffectAmpOffset;

// A little closer, so that no edge comes into view.
void main() { result = At((place - .5) * (1. - 2. * _EffectAmpOffset.xy) + .5 + _EffectAmpOffset.zw); }

#elif defined(BALL)
uniform vec4 _Params;

// The picture lies on a ball of glass, and is seen from the focal length away.
void main() {
  float focal = max(_Params.x, 1.001), edge = sqrt(focal * focal - 1.);
  vec3 from = vec3(0, 0, -focal), way = normalize(vec3((place * 2. - 1.) * min(_Params.z, 50.), focal + _Params.y));
  float near = dot(from, way);
  vec3 hit = from + way * (-near - sqrt(max(near * near - edge * edge, 0.)));
  result = At(hit.xy * focal / edge * .5 + .5);
}

#elif defined(TABLE)
uniform sampler2D _LookupTex2D;
uniform vec4 _Params, _Params2;

vec3 Looked(vec3 color, float slice) {
  float size = 1. / _Params.y;
  vec2 at = vec2((slice * size + color.r * _Params.z + .5) * _Params.x, (color.g * _Params.z + .5) * _Params.y);
  return textureLod(_LookupTex2D, vec2(at.x, at.y * _Params2.x + _Params2.y), 0.).rgb;
}

void main() {
  vec4 own = At(place);
  vec3 color = clamp(own.rgb, 0., 1.);
  float blue = color.b * _Params.z, slice = floor(blue);
  vec3 other = mix(Looked(color, slice), Looked(color, min(slice + 1., _Params.z)), blue - slice);
  result = vec4(mix(own.rgb, other, _Params.w), own.a);
}

#elif defined(PARTS)
uniform sampler2D _MaskTex, _RestTex;
uniform vec4 _ColorMask;

void main() {
  float part = clamp(dot(texture(_MaskTex, place).rgb, _ColorMask.rgb), 0., 1.);
  result = vec4(mix(texture(_RestTex, place).rgb, At(place).rgb, part), 1);
}

#else
uniform float _TileFactor, _BlendFactor;

// Pencil strokes that get denser where it is dark, and an outline where the brightness changes.
void main() {
  vec2 size = vec2(textureSize(_MainTex, 0)), texel = 1.5 / size, at = place * size * _TileFactor;
  vec4 own = At(place);
  float light = Brightness(own.rgb);
  float change = abs(light - Brightness(At(place + vec2(texel.x, 0)).rgb)) +
                 abs(light - Brightness(At(place + vec2(0, texel.y)).rgb));
  float grain = texture(noiseMap, at / 700.).r - .5;
  float strokes = smoothstep(.1, .6, abs(fract((at.x + at.y) / 9. + grain) - .5) * 2. + light - .35);
  float crossed = smoothstep(.1, .6, abs(fract((at.x - at.y) / 9. + grain) - .5) * 2. + light * 2. - .35);
  float ink = min(strokes, crossed) * (1. - smoothstep(.04, .2, change));
  result = vec4(mix(own.rgb, mix(vec3(.22, .2, .24), vec3(.98, .96, .9), ink), _BlendFactor), own.a);
}
#endif
#endif
