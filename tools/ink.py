"""Gives a flat drawing what all of Lumora's pictures have: an outline in a darker shade of its own colours, light from
the upper left and a shaded foot."""

import colorsys
from xml.etree.ElementTree import Element

SHAPES = ("path", "circle", "ellipse", "rect")
OUTLINE = 1.5 / 32  # Of the drawing's height. Half of it lies behind the shape.
OUTLINE_OF_WHITE = "#9AA6C8"
WHITE, SHADE = (1, 1, 1), (0.25, 0.1, 0.4)


def to_hls(colour):
    digits = colour[1:] if len(colour) == 7 else "".join(2 * digit for digit in colour[1:])
    return colorsys.rgb_to_hls(*(int(digits[at:at + 2], 16) / 255 for at in (0, 2, 4)))


def to_text(channels):
    return "#" + "".join(f"{round(255 * channel):02X}" for channel in channels)


def darker(colour):
    hue, lightness, saturation = to_hls(colour)
    if lightness > 0.9:
        return OUTLINE_OF_WHITE
    return to_text(colorsys.hls_to_rgb(hue, 0.6 * lightness, min(saturation, 0.62)))


def mix(channels, others, share):
    return [(1 - share) * channel + share * other for channel, other in zip(channels, others)]


def light_on(colour, name, box):
    channels = colorsys.hls_to_rgb(*to_hls(colour))
    left, top, width, height = box
    light = Element("radialGradient", {"id": name, "gradientUnits": "userSpaceOnUse", "cx": f"{left + 0.3 * width:g}",
                                       "cy": f"{top + 0.2 * height:g}", "r": f"{0.9 * height:g}"})
    light.extend(Element("stop", {"offset": offset, "stop-color": to_text(mix(channels, others, share))})
                 for offset, others, share in (("0", WHITE, 0.32), (".5", WHITE, 0), ("1", SHADE, 0.2)))
    return light


def shapes_below(element, inherited):
    for child in element:
        attributes = inherited | child.attrib
        transforms = [each["transform"] for each in (inherited, child.attrib) if "transform" in each]
        if transforms:
            attributes["transform"] = " ".join(transforms)
        if child.tag in SHAPES:
            yield Element(child.tag, attributes)
        elif child.tag == "g":
            yield from shapes_below(child, attributes)


def is_coloured(shape, attribute):
    return shape.get(attribute, "none") != "none"


def is_grey_rim(shape, next_shape):
    """The collection puts a grey shape behind some white ones."""
    if not (is_coloured(shape, "fill") and is_coloured(next_shape, "fill")):
        return False
    _, lightness, saturation = to_hls(shape.get("fill"))
    return 0.5 < lightness < 0.8 and saturation < 0.2 and to_hls(next_shape.get("fill"))[1] > 0.92


def outline_of(shape, name, thickness):
    if is_coloured(shape, "stroke"):
        width = float(shape.get("stroke-width", 1)) + thickness
        return Element(shape.tag, shape.attrib | {"stroke": darker(shape.get("stroke")), "stroke-width": f"{width:g}"})
    shape.set("id", name)
    return Element("use", {"href": f"#{name}", "stroke": darker(shape.get("fill"))})


def ink(svg, box):
    """Changes a drawing without namespaces whose shapes have plain colours and fill the box."""
    left, top, width, height = box
    thickness = OUTLINE * height
    shapes = list(shapes_below(svg, {"fill": "#000"}))
    outlines = Element("g", {"stroke-width": f"{thickness:g}", "stroke-linejoin": "round"})
    if len(shapes) > 1 and is_grey_rim(*shapes[:2]):
        outlines.append(shapes.pop(0))
        outlines[0].attrib |= {"fill": OUTLINE_OF_WHITE, "stroke-width": "0"}
    outlines.extend(outline_of(shape, f"shape{number}", thickness) for number, shape in enumerate(shapes))

    lights = {}
    for shape in shapes:
        if is_coloured(shape, "fill"):
            colour = shape.get("fill")
            light = lights.setdefault(colour, light_on(colour, f"light{len(lights)}", box))
            shape.set("fill", f"url(#{light.get('id')})")
    definitions = Element("defs")
    definitions.extend(lights.values())
    svg[:] = [definitions, outlines, *shapes]
    svg.set("viewBox", f"{left - thickness / 2:g} {top - thickness / 2:g} {width + thickness:g} {height + thickness:g}")
