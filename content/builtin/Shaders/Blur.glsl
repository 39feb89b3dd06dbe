// GAUSS blurs along one direction. The others smear the picture towards a centre, and more so far from it.
PASSED vec2 place;

#ifdef VERTEX
void main() { place = Cover(); }
#else
uniform sampler2D _MainTex, _BlurTex;
uniform vec4 _offsets, _Center;
uniform float _OffsetFactor, _CenterX, _CenterY, _IterationNumber, _SampleStrength;
uniform float _BlurStrength, _BlurWidth, _SampleDist, _Strength;

vec4 Smeared(vec2 from, vec2 to, int count) {
  vec4 sum = vec4(0);
  for (int i = 0; i < count; ++i) sum += textureLod(_MainTex, mix(from, to, (float(i) + .5) / float(count)), 0.);
  return sum / float(count);
}

vec4 Radial(float width, float strength) {
  vec2 way = _Center.xy - place, reach = way / max(length(way), .0001) * width * .08;
  float part = clamp(length(way) * strength, 0., 1.);
  return mix(texture(_MainTex, place), Smeared(place - reach, place + reach, 10), part);
}

void main() {
#if defined(GAUSS)
  const float weights[4] = float[](.4, .15, .1, .05);
  vec2 step = _offsets.xy / vec2(textureSize(_MainTex, 0));
  result = texture(_MainTex, place) * weights[0];
  for (int i = 1; i < 4; ++i) {
    result += (texture(_MainTex, place + step * float(i)) + texture(_MainTex, place - step * float(i))) * weights[i];
  }
#elif defined(MOTION) && defined(PASS_0)
  int count = clamp(int(_IterationNumber), 1, 32);
  result = Smeared(place, mix(place, vec2(_CenterX, _CenterY), _OffsetFactor * float(count)), count);
#elif defined(MOTION)
  float part = clamp(distance(place, vec2(_CenterX, _CenterY)) * _SampleStrength, 0., 1.);
  result = mix(texture(_MainTex, place), texture(_BlurTex, place), part);
#elif defined(RADIAL)
  result = Radial(_BlurWidth, _BlurStrength);
#else
  result = Radial(_SampleDist, _Strength);
#endif
}
#endif
