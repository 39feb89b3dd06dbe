// Land, houses and things: warm sun, blue shade, shadows and fog. CLEAR can be seen through.
PASSED vec3 normal, shadowPlace;
PASSED vec4 color, uv;
PASSED float glow, fogPart;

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
  fogPart = FogAt(at.xyz) * (1. - cornerGlow);
  gl_Position = toScreen * at;
}
#else
uniform sampler2D _MainTex, _TileTex;
uniform bool _MainTex_Set, _TileTex_Set;
uniform float _Cutoff, _LightSHSwitch;

void main() {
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
