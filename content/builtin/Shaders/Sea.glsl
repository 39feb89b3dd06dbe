// Water. It rides the same four waves as the ships do, and is shallow and foams where something lies close below it.
// PLAIN is deep everywhere.
PASSED vec3 at, normal, shadowPlace;
PASSED float lift;

#ifdef VERTEX
MESH_CORNERS
uniform vec4 _OceanWaveA, _OceanWaveB, _OceanWaveC, _OceanWaveD;
uniform float _OceanGravityScale;

vec3 tangent = vec3(1, 0, 0), binormal = vec3(0, 0, 1);

// A wave is its direction, its steepness and its length.
vec3 Moved(vec4 wave, vec3 from, float calm) {
  vec2 way = wave.xy / max(length(wave.xy), 1e-6);
  float number = 6.2831855 / max(wave.w, .001), steep = wave.z * calm;
  float phase = number * (dot(way, from.xz) - sqrt(_OceanGravityScale * 9.8 / number) * _Time.y);
  vec3 slope = steep * vec3(-way.x * sin(phase), cos(phase), -way.y * sin(phase));
  tangent += way.x * slope;
  binormal += way.y * slope;
  return steep / number * vec3(way.x * cos(phase), sin(phase), way.y * cos(phase));
}

void main() {
  vec3 rest = (POSE * vec4(corner, 1)).xyz;
  float calm = 1. - smoothstep(70., 170., distance(rest.xz, eye.xz));  // far cells are longer than the waves
  vec3 moved = Moved(_OceanWaveA, rest, calm) + Moved(_OceanWaveB, rest, calm) + Moved(_OceanWaveC, rest, calm) +
               Moved(_OceanWaveD, rest, calm);
  at = rest + moved;
  lift = moved.y;
  normal = normalize(cross(binormal, tangent));
  shadowPlace = ShadowPlace(at, vec3(0, 1, 0));
  gl_Position = toScreen * vec4(at, 1);
}
#else
uniform sampler2D _CameraDepthTexture, _CommandDepthTexture, _ReflectionTex, _CustomColorGradiant;
uniform sampler2D _BackgroundGrabTexture, _RefractionTex;
uniform bool _CameraDepthTexture_Set, _CommandDepthTexture_Set, _BackgroundGrabTexture_Set, _CustomColorGradiant_Set;
uniform bool _RefractionTex_Set, Reflection_ON, FAKE_Reflection;
uniform vec4 _Shallow, _Deep, _SimpleReflectionColor;

// Of the water over what is seen through it, that many pixels aside.
float Depth(vec2 aside) {
  float depth = 100.;
#ifndef PLAIN
  vec2 place = clamp((gl_FragCoord.xy + aside - viewport.xy) / viewport.zw, 0., .9999);
  if (_CameraDepthTexture_Set) {
    float behind = texelFetch(_CameraDepthTexture, ivec2(viewport.xy + place * viewport.zw), 0).r;
    vec3 bed = WorldAt(place, behind);
    if (behind < 1.) depth = at.y - bed.y + .12 * distance(at.xz, bed.xz) * float(bed.y < at.y);
  }
  if (_CommandDepthTexture_Set) {
    vec4 told = texelFetch(_CommandDepthTexture, ivec2(place * vec2(textureSize(_CommandDepthTexture, 0))), 0);
    float below = ((told.r + told.g / 255.) * forward.w / dot(at - eye.xyz, forward.xyz) - 1.) * (eye.y - at.y);
    if (told.a > .5 && below > 0.) depth = min(depth, below);
  }
#endif
  return depth;
}

void main() {
  vec2 place = (gl_FragCoord.xy - viewport.xy) / viewport.zw;
  float time = _Time.y, far = FogAt(at);
  vec3 ripple = texture(noiseMap, at.xz * .021 + time * .008).xyz +
                texture(noiseMap, at.zx * .047 - time * .011).xyz - 1.;
  // Looks to both sides too, so that posts and ropes make no shallows.
  vec2 aside = vec2(.45 * viewport.w / distance(at, eye.xyz), 0);
  float touching = Depth(vec2(0)), depth = max(touching, max(Depth(aside), Depth(-aside)));
  vec3 facing = normalize(normal + vec3(ripple.x, 0, ripple.y) * .3), toEye = ToEye(at);
  float lit = Sunlit(shadowPlace + vec3(ripple.xy * .004, 0));
  vec3 light = mix(ambient.rgb * 1.15, max(sun.rgb, ambient.rgb) * 1.03, lit);

  vec3 water = mix(_Shallow.rgb, _Deep.rgb, smoothstep(.2, 5.5, depth));
  if (_CustomColorGradiant_Set) {
    vec4 area = texture(_CustomColorGradiant, place);
    water = water * (1. - area.a * .6) + area.rgb * .6;
  }
  water = water * light + lift * .06;
  if (_BackgroundGrabTexture_Set || _RefractionTex_Set) {
    vec2 bent = place + ripple.xy * .01;
    vec4 bed = _RefractionTex_Set ? texture(_RefractionTex, bent) : texture(_BackgroundGrabTexture, bent);
    water = mix(water, bed.rgb, .5 * (1. - smoothstep(0., 2.5, depth)));
  }

  float grazing = pow(1. - clamp(dot(facing, toEye), 0., 1.), 4.);
  vec3 mirrored = SkyColor(reflect(-toEye, facing));
  if (FAKE_Reflection) mirrored = mix(mirrored, _SimpleReflectionColor.rgb, _SimpleReflectionColor.a);
  water = mix(water, mirrored, .7 * grazing);
  if (Reflection_ON) {
    vec4 things = texture(_ReflectionTex, vec2(place.x, 1. - place.y) + ripple.xy * .03);  // seen upright from below
    things *= .25 + .4 * grazing;
    water = water * (1. - things.a) + things.rgb;
  }

  float glints = (1. - smoothstep(0., .045, abs(ripple.z))) * smoothstep(0., .4, ripple.x + lift * .6) * .3;
  float foam = max(1. - smoothstep(0., .12, touching - .3 - ripple.z * .5),
                   .45 * (1. - smoothstep(.04, .12, abs(depth - 1.2 - ripple.z * .8 - .2 * sin(time)))));
  water = mix(water + glints * light * (1. - smoothstep(40., 200., distance(at, eye.xyz))), light, foam);
  result = vec4(Fogged(water, far), 1);
}
#endif
