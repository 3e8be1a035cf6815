using System.Numerics;
using Engine;
using Engine.Models;
using Game.Battle;

namespace Pictures.Tests;

/// <summary>
/// Holds what warns of danger against the floors on which it lies: whoever tells red from green badly knows it by its light and dark
/// lines alone.
/// </summary>
public sealed class MarkTests() : PictureTest(width: 360, height: 640)
{
    /// <summary>How many times as light or as dark as the floor a line of each mark must be.</summary>
    private const float LeastContrast = 1.5f;

    private const int Columns = 5, Rows = 7;
    private const float ColumnWidth = 2.1f, RowDepth = 2.65f;

    /// <summary>As many frames later rings have closed a little, and what fills up has begun to.</summary>
    private const int FramesBeforePicture = 20;

    /// <summary>These have room beside each other.</summary>
    private static readonly Mark[] smallMarks =
    [
        new("Game/Effects/zone"), new("Game/Effects/zone2", 0.7f), new("Game/Effects/zone3"), new("Game/Effects/warn", 0.7f),
        new("Game/Effects/warn20", 0.7f), new("Game/Effects/warnbig", 0.4f), new("Game/Effects/lock", 0.7f), new("Game/Effects/pulse"),
        new("Game/Effects/trap"), new("Game/Effects/trap2", 0.7f), new("Game/SkillPrefab/SkillAlone9001015"), new("Game/Effects/slick", 0.7f),
        new("Game/Effects/aimshot", Middle: 0.4f), new("Game/Effects/aimrow", Middle: 0.3f), new("Game/Effects/aimthrow", Middle: 0.4f),
        new("Game/Effects/aimline", Middle: 1), new("Game/Bullet/Bullet1066_RedLine", Middle: 1),
        new("Game/Effects/lane"), new("Game/Effects/bombcell"), new("Game/Effects/thorns"),
        new("Game/BulletModels/dropham"), new("Game/BulletModels/carrier", 0.7f, Middle: 1.5f), new("Game/Goods/whirlpool"),
    ];

    /// <summary>These reach through the whole room.</summary>
    private static readonly Mark[] largeMarks = [new("Game/Effects/sector", 20, Middle: 2.4f), new("Game/Effects/crosszone", Middle: 2)];

    [Fact]
    public void Marks_of_danger_stand_out_from_the_floor_of_each_room_by_their_light()
    {
        Desktop.Catalogues.Register();
        var styles = RoomStyle.All(Singletons.Get<ContentFolder>(), "models").Order();
        // Each island shows another one of its floors.
        var faint = string.Join('\n', styles.SelectMany(FindFaint));
        Assert.True(faint == "", faint);
    }

    private IEnumerable<string> FindFaint(string style, int roomNumber)
    {
        var room = SampleRoom.Make(style, [.. Enumerable.Repeat("...........", 15)], new Dictionary<char, string>());
        room.GetComponent<Room>()!.Number = roomNumber;
        Loop.RunFrame();
        Draw();
        var floors = smallMarks.Select((_, i) => LightAcross(PlaceOf(i))).ToList();
        Mark[][] pictures = [smallMarks, .. largeMarks.Select(static mark => new[] { mark })];
        foreach (var marks in pictures)
        {
            var shownMarks = marks.Select((mark, i) => Show(mark, PlaceOf(i))).ToList();
            for (var frame = 0; frame < FramesBeforePicture; frame++)
                Loop.RunFrame();
            Draw();
            for (var i = 0; i < marks.Length; i++)
            {
                var contrast = ContrastOf(floors[i], LightAcross(PlaceOf(i)));
                if (contrast < LeastContrast)
                    yield return $"{marks[i].Path} on the floor of room {roomNumber} of {style}: {contrast:F2}";
                if (shownMarks[i].Exists())
                    shownMarks[i].Destroy();
            }
        }

        room.Destroy();
        Loop.RunFrame();
    }

    private static Vector3 PlaceOf(int mark) =>
        new((mark % Columns - Columns / 2) * ColumnWidth, 0, (Rows / 2 - mark / Columns) * RowDepth);

    private static SceneObject Show(Mark mark, Vector3 place)
    {
        var shownMark = Make(mark.Path, place with { Z = place.Z - mark.Middle });
        shownMark.Transform.LocalScale = new(mark.Scale);
        shownMark.GetComponent<BulletRedLineCtrl>()?.SetLine(isLast: true, mark.Middle * 2);
        return shownMark;
    }

    /// <summary>How light the picture is from left to right of a place.</summary>
    private List<float> LightAcross(Vector3 place)
    {
        const float Reach = 1.3f, Step = 0.02f;
        var light = new List<float>();
        for (var aside = -Reach; aside <= Reach; aside += Step)
            light.Add(LightOf(At(place.X + aside, 0, place.Z)));
        return light;
    }

    /// <summary>The strongest change of light on that side of a mark on which it is weaker.</summary>
    private static float ContrastOf(List<float> floor, List<float> marked)
    {
        var changes = floor.Zip(marked, static (before, after) => Math.Max(before / after, after / before)).ToList();
        var half = changes.Count / 2;
        return Math.Min(changes.Take(half).Max(), changes.Skip(half).Max());
    }

    /// <summary>How light a colour is to the eye, on a screen that reflects a little light of its room.</summary>
    private static float LightOf(Vector3 colour)
    {
        const float Reflection = 0.05f, Gamma = 2.2f;
        var light = new Vector3(MathF.Pow(colour.X, Gamma), MathF.Pow(colour.Y, Gamma), MathF.Pow(colour.Z, Gamma));
        return Vector3.Dot(light, new(0.2126f, 0.7152f, 0.0722f)) + Reflection;
    }

    /// <param name="Middle">How far ahead of its place the middle of the mark lies.</param>
    private sealed record Mark(string Path, float Scale = 1, float Middle = 0);
}
