using System.Collections.Frozen;
using Engine;
using Engine.Models;

namespace Desktop.Gallery;

/// <summary>Rooms with everything that can stand in them, seen as in battle, and each floor in the first room that has it.</summary>
public sealed class RoomHall : IHall
{
    private static readonly string[] map =
    [
        "...........",
        "..SS...TT..",
        "...........",
        ".B...W...B.",
        "....WWW....",
        "...........",
        ".C.......C.",
        "...........",
        "..T..S..T..",
        "...........",
        ".B...C...B.",
        "...........",
        "...........",
        "...........",
        "...........",
    ];

    private static readonly FrozenDictionary<char, string> pieces = new Dictionary<char, string>
    {
        ['S'] = "room/stone",
        ['T'] = "room/tree",
        ['B'] = "room/bush",
        ['W'] = "room/wall",
        ['C'] = "room/cover",
    }.ToFrozenDictionary();

    public string Name => "rooms";

    public IEnumerable<string> Paths => Styles.Select(static style => style.Path)
        .Concat(Styles.SelectMany(static style => style.Floors.Select(style.PathOfPiece)).Distinct());

    private static IEnumerable<RoomStyle> Styles =>
        RoomStyle.All(Singletons.Get<ContentFolder>(), "models").Select(Singletons.Get<ModelLibrary>().GetStyle);

    public void Show(string path, SceneObject stand)
    {
        var style = Styles.First(style => style.Path == path || NumberOf(path, style) >= 0);
        var room = SampleRoom.Make(style.Path, map, pieces);
        room.GetComponent<Room>()!.Number = Math.Max(0, NumberOf(path, style));
        room.Transform.SetParent(stand.Transform);
        SampleRoom.Put("Game/Models/1001_01", room, x: 0, z: -6, clip: "Idle");
        SampleRoom.Put("Game/Models/3001_01", room, x: -2, z: 2, heading: 180, clip: "Run");
        SampleRoom.Put("Game/Models/3006_01", room, x: 3, z: 3, heading: 200, clip: "Idle");
    }

    /// <summary>The number of the room with a floor; -1 when none has it.</summary>
    private static int NumberOf(string floor, RoomStyle style) => Array.FindIndex(style.Floors, name => style.PathOfPiece(name) == floor);
}
