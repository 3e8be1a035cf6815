using Engine;

namespace Films;

/// <summary>Films what happens, frame by frame.</summary>
public static class Film
{
    /// <summary>In frames. What rests for longer than a blink lasts has come to its end.</summary>
    private const int Shortest = 40, Longest = 240, Rest = 18;

    /// <summary>Begins with what is seen before something happens, and goes on until all is at rest.</summary>
    public static List<Shot> Take(Camera camera, Action act)
    {
        var loop = Singletons.Get<GameLoop>();
        var shots = new List<Shot> { camera.Take() };
        loop.AfterFrame += Look;
        act();
        while (shots.Count < Longest && (shots.Count < Shortest || !IsAtRest(shots)))
            loop.RunFrame();
        loop.AfterFrame -= Look;
        return shots;

        void Look()
        {
            if (shots.Count < Longest)
                shots.Add(camera.Take());
        }
    }

    private static bool IsAtRest(List<Shot> shots) => shots.TakeLast(Rest).Zip(shots.TakeLast(Rest + 1)).All(static pair => !Blink.IsChange(pair.First, pair.Second));
}
