// Land, houses and things: warm sun, blue shade, shadows and fog. CLEAR can be seen through, what OPENS never hides the hero.
PASSED vec3 normal, shadowPlace;
PASSED vec4 color, uv;
PASSED float glow, fogPart, height;

#ifdef VERTEX
MESH_CORNERS
uniform vec4 _Color, _MainTex_ST, _TileTex_ST;

void main() {
  vec4 at = POSE * vec4(corner, 1);
  normal = TurnedNormal(POSE, cornerNormal);
  shadowPlace = ShadowPlace(at.xyz, normal);
  color = cornerColor * _Color;
  uv = vec4(Placed(cornerUv, _MainTex_ST), Placed(cornerUv, _TileTex_ST));
  glow = cornerGlow;
  height = at.y;
  fogPart = FogAt(at.xyz) * (1. - cornerGlow);
  gl_Position = toScreen * at;
}
#else
uniform sampler2D _MainTex, _TileTex;
uniform bool _MainTex_Set, _TileTex_Set;
uniform float _Cutoff, _LightSHSwitch;

#ifdef OPENS
uniform vec4 _Hero;  // his place on the picture, his distance, and how high a unit looks at distance 1; 0: none is there

uniform float _HeroFeet;

// Between him and the eye things open around him, the wider the nearer they are; not what he could walk on. The rim is
// ragged.
bool HidesHero() {
  float nearness = _Hero.z * gl_FragCoord.w;  // 1 beside him
  if (nearness < 1.08 || height < _HeroFeet + .3) return false;
  vec2 aside = (gl_FragCoord.xy - viewport.xy) / viewport.w - vec2(_Hero.x * viewport.z / viewport.w, _Hero.y);
  float rim = .3 * fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(.0671, .0058))));
  return length(aside) * (1. + rim) < (1.5 * _Hero.w / _Hero.z + .2) * nearness - .2;
}
#endif

void main() {
#ifdef OPENS
  if (_Hero.z > 0. && HidesHero()) discard;
#endif
  vec4 own = color;
  if (_MainTex_Set) {
    vec4 texel = texture(_MainTex, uv.xy);
    own *= vec4(texel.rgb / max(texel.a, .004), texel.a);
  }
  if (_TileTex_Set) own.rgb *= texture(_TileTex, uv.zw).rgb;
  if (own.a < _Cutoff) discard;
  vec3 facing = normalize(normal);
  vec3 shade = mix(groundAmbient.rgb, ambient.rgb, facing.y * .5 + .5) * (.9 + .05 * _LightSHSwitch);
  float lit = smoothstep(0., .75, dot(facing, toSun.xyz)) * Sunlit(shadowPlace);
  vec3 light = mix(mix(shade, max(sun.rgb * 1.08, shade), lit), vec3(1.15), glow);
  result = vec4(Fogged(own.rgb * light, fogPart), 1);
#ifdef CLEAR
  result *= own.a;
#endif
}
#endif
