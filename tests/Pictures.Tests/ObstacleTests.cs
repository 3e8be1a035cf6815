using System.Numerics;
using Engine;
using Engine.Models;

namespace Pictures.Tests;

/// <summary>Holds what blocks the way against the floor on which it stands.</summary>
public sealed class ObstacleTests : PictureTest
{
    /// <summary>The least distance between the colours of an obstacle and of the floor beside it, on the average.</summary>
    private const float LeastContrast = 0.15f;

    private static readonly string[] map =
    [
        ".......", ".......", ".S...L.", ".......", ".......", ".......", ".C...F.", ".......", ".......",
    ];

    private static readonly Dictionary<char, string> obstacles = new()
    {
        ['S'] = "Game/Goods/stone",
        ['L'] = "Game/Goods/lamp",
        ['C'] = "Game/Goods/crate",
        ['F'] = "Game/Goods/fence",
    };

    [Fact]
    public void Obstacles_stand_out_from_the_floor_of_each_room()
    {
        var faint = string.Join('\n', RoomStyle.All(Singletons.Get<ContentFolder>(), "models").Order().SelectMany(FindFaint));
        Assert.True(faint == "", faint);
    }

    private IEnumerable<string> FindFaint(string style)
    {
        var room = SampleRoom.Make(style, map, obstacles);
        Loop.RunFrame();
        Draw();
        foreach (var (letter, obstacle) in obstacles)
        {
            var row = Array.FindIndex(map, cells => cells.Contains(letter));
            var x = map[row].IndexOf(letter) - map[row].Length / 2;
            var z = (map.Length / 2 - row) * Room.CellDepth;
            var floor = ColoursAround(x + (x < 0 ? 1.5f : -1.5f), z).Aggregate(Vector3.Add) / ColoursAround(x, z).Count();
            var contrast = ColoursAround(x, z).Average(colour => Vector3.Distance(colour, floor));
            if (contrast < LeastContrast)
                yield return $"{obstacle} on the floor of {style}: {contrast:F2}";
        }

        room.Destroy();
        Loop.RunFrame();
    }

    /// <summary>The colours of the picture where something stands that is as high as it is wide.</summary>
    private IEnumerable<Vector3> ColoursAround(float x, float z)
    {
        for (var aside = -3; aside <= 3; aside++)
            for (var height = 0; height < 7; height++)
                yield return At(x + aside * 0.1f, height * 0.1f, z - 0.1f);
    }
}
