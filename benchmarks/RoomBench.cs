/*
 * Measures a crowded room twice: first the game frame alone, then the frame together with its
 * picture in a headless window. Fill builds the same room both times from fixed formulas without
 * chance, so the two figures can be compared. Singletons.Reset parts the two rounds, and each must
 * fill the room and fetch its loop anew.
 */
using System.Numerics;
using Desktop;
using Engine;
using Engine.Drawing;
using Engine.Models;

namespace Benchmarks;

/// <summary>The stress room: 60 fighters that run, 300 bullets with their trails, and effects that never end, at 720 x 1280.</summary>
public static class RoomBench
{
    /// <summary>
    /// Fill takes these in turn by index modulo 10, so the list cannot be shortened without
    /// changing that number too.
    /// </summary>
    private static readonly string[] fighters =
        ["1001_01", "3001_01", "3002_01", "3003_01", "3006_01", "3007_01", "3011_01", "3020_01", "3012_01", "3034_01"];

    private static readonly string[] bullets = ["1001", "1205", "5001", "flame"];
    private static readonly string[] effects = ["hit", "crit", "death", "heal"];

    public static void Run()
    {
        Engine.Catalogue.Register();
        Fill();
        var loop = Singletons.Get<GameLoop>();
        Measure.Print("stress room: a game frame, without drawing", 300, loop.RunFrame);
        Singletons.Reset();

        using var window = new Window("bench", (720, 1280), isHeadless: true);
        Singletons.Set(window.Graphics);
        var painter = Singletons.Set(new StagePainter());
        Fill();
        // The loop from before the reset belongs to the first round and would not run the new
        // room.
        loop = Singletons.Get<GameLoop>();
        Measure.Print("stress room: a game frame and its picture", 120, () =>
        {
            loop.RunFrame();
            window.Graphics.UseWindow();
            painter.Draw(window.Graphics, 1);
            window.Show();
        });
        Singletons.Reset();
    }

    private static void Fill()
    {
        string[] map = [.. Enumerable.Repeat("S.........S", 15)];
        var room = SampleRoom.Make("Game/Map/meadow", map, new Dictionary<char, string> { ['S'] = "room/stone" });
        for (var i = 0; i < 60; i++)
            Send($"Game/Models/{(i == 0 ? "5001_01" : fighters[i % 10])}", MathF.Sin(i * 2.4f) * 4.8f, i * 0.26f - 8, i * 47, 2, "Run")
                .SceneObject.GetComponent<Figure>()!.Border = Color.White;
        // The remainder keeps the rows inside the room: bullet 278 starts at about 8.46, and
        // bullet 279 begins again at about -8.48.
        for (var i = 0; i < 300; i++)
            Send($"Game/BulletModels/{bullets[i % 4]}", MathF.Sin(i * 1.7f) * 5.2f, i * 0.061f % 17 - 8.5f, i * 31, 8);
        for (var i = 0; i < 12; i++)
            Send($"Game/Effects/{effects[i % 4]}", MathF.Sin(i) * 4, i - 6, i * 30, 1).Again = 0.6f;

        Wanderer Send(string template, float x, float z, float heading, float speed, string clip = "") =>
            SampleRoom.Put(template, room, x, z, heading, clip).AddComponent(new Wanderer { Speed = speed });
    }

    /// <summary>Goes straight on, turns back at the walls, and may begin its effect again and again.</summary>
    private sealed class Wanderer : Component, IUpdate
    {
        private float shown;

        public float Speed { get; init; }

        /// <summary>
        /// Seconds between two starts of the effect; at zero, as for fighters and bullets, it is
        /// not restarted.
        /// </summary>
        public float Again { get; set; }

        public void Update()
        {
            // The step is tested before it is taken, so nobody leaves the room. A step to X 5.5
            // and Z 2 is dropped, and the new heading (-5.5, 0, -2) points at the middle.
            var next = Transform.Position + Transform.Forward * (Speed * GameTime.Delta);
            if (MathF.Abs(next.X) > 5.4f || MathF.Abs(next.Z) > 9)
                Transform.Forward = -new Vector3(next.X, 0, next.Z);
            else
                Transform.Position = next;
            shown += GameTime.Delta;
            if (Again > 0 && shown > Again)
            {
                shown = 0;
                SceneObject.GetComponent<Figure>()!.Restart();
            }
        }
    }
}
