using System.Collections.Frozen;
using Engine;
using Engine.Models;

namespace Desktop.Gallery;

/// <summary>Rooms with everything that can stand in them, seen as in battle.</summary>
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

    public IEnumerable<string> Paths => RoomStyle.All(Singletons.Get<ContentFolder>(), "models");

    public void Show(string path, SceneObject stand)
    {
        var room = SampleRoom.Make(path, map, pieces);
        room.Transform.SetParent(stand.Transform);
        SampleRoom.Put("Game/Models/1001_01", room, 0, -6, clip: "Idle");
        SampleRoom.Put("Game/Models/3001_01", room, -2, 2, 180, "Run");
        SampleRoom.Put("Game/Models/3006_01", room, 3, 3, 200, "Idle");
    }
}
