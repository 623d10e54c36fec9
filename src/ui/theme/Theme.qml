pragma Singleton
import QtQuick

/// Colours, sizes and durations for all screens. The canvas is 1080 × 1920 units.
QtObject {
    readonly property bool persian: Qt.uiLanguage === "fa"
    function number(value) { return value.toLocaleString(Qt.locale("en_US"), "f", 0).replace(/,/g, persian ? "٬" : ",") }

    /// The island that sets the colours of the current scene, by the name of its picture.
    property string islandName: "volcano"
    readonly property IslandLook island: Islands[islandName]

    // Materials: lacquered panels with steel rims; brass rims on buttons and on whatever matters now.
    readonly property color ink: "#071423"
    function shade(share) { return Qt.alpha(ink, share) }   // shadow colour; `share` is the opacity
    readonly property color night: "#0b2038"
    readonly property color lacquer: "#17406a"
    readonly property color lacquerDeep: "#0d2a49"
    readonly property color steelLight: "#8fb4d2"
    readonly property color steelShade: "#1b3c5c"
    readonly property color brassLight: "#ffe6a3"
    readonly property color brass: "#f0b04a"
    readonly property color brassShade: "#8a551c"

    // Colours by meaning.
    readonly property color idle: "#51677e"
    readonly property color idleDeep: "#33465a"
    readonly property color text: "#f6fbff"
    readonly property color textQuiet: "#a9c6de"
    readonly property color go: "#ffc23d"
    readonly property color goDeep: "#ee7f14"
    readonly property color fire: "#ff8b3d"
    readonly property color fireDeep: "#c9241d"
    readonly property color tool: "#3484c0"
    readonly property color toolDeep: "#174a7a"
    readonly property color good: "#5fe08e"
    readonly property color goodDeep: "#1f7a4c"
    readonly property color own: "#45dbe6"
    readonly property color opponent: "#ff7d6b"

    // Fonts.
    /// The Persian font has Persian digits. Latin names keep their own digits, even in a Persian sentence.
    function fontFor(words) {
        return persian && !/(^|\u2068)[ -~]*[a-z][ -~]*(\u2069|$)/i.test(words) ? persianBlack.name : latinBlack.name
    }
    readonly property int hugeSize: 190
    readonly property int titleSize: 100
    readonly property int headingSize: 84
    readonly property int keySize: 64
    readonly property int bodySize: 42
    readonly property int smallSize: 37

    /// The minimum scale for text that does not fit.
    readonly property real smallest: .6
    function fit(share) { return Math.max(smallest, Math.min(1, share)) }

    // Spacing and corners.
    readonly property int gap: 16
    readonly property int edge: 32
    readonly property int column: 1080 - 2 * edge   // width of the content between the edges
    readonly property int cut: 26
    readonly property int keyCut: 44

    /// Reduced motion: no screen transitions, and only small effects.
    property bool calm: false

    /// 1, or less on slow devices, where the water has less detail.
    property real quality: 1
    /// Physical pixels per Qt pixel. Qt multiplies the requested sizes of SVGs and textures by this factor.
    property real density: 1
    /// Pixels per canvas unit.
    property real pixels: .5
    /// Scale for rendering SVGs. Rounded up to steps of a quarter, because each new size renders all of them again.
    readonly property real sharpness: Math.ceil(pixels * 4) / 4 / density
    /// The texture size for an item, with `share` pixels per unit. The default is slightly more than the displayed size.
    function texture(item, share = Math.min(pixels * 1.3, 1)) {
        return Qt.size(Math.ceil(item.width * share / density), Math.ceil(item.height * share / density))
    }

    /// The direction of a vector in degrees, clockwise from the top.
    function heading(way) { return Math.atan2(way.x, -way.y) * 180 / Math.PI }

    // Durations in milliseconds.
    readonly property int press: 90
    readonly property int slide: 280
    readonly property int flight: 700
    readonly property int breath: 900

    // Both weights of each family must be loaded: Bold for text, Black for titles and numbers.
    readonly property FontLoader latinBold: FontLoader { source: "qrc:/assets/fonts/Vazirmatn-RD-Bold.ttf" }
    readonly property FontLoader latinBlack: FontLoader { source: "qrc:/assets/fonts/Vazirmatn-RD-Black.ttf" }
    readonly property FontLoader persianBold: FontLoader { source: "qrc:/assets/fonts/Vazirmatn-RD-FD-Bold.ttf" }
    readonly property FontLoader persianBlack: FontLoader { source: "qrc:/assets/fonts/Vazirmatn-RD-FD-Black.ttf" }
}
