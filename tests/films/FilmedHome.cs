using System.Text.RegularExpressions;
using Benchmarks;
using Engine;
using LocalServer;
using Presses;

namespace Films;

/// <summary>The game of a player who comes home on a day, with a camera before it.</summary>
public sealed partial class FilmedHome : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-film-").FullName;
    private readonly Camera camera;
    private readonly InnerServer server;

    public FilmedHome(string player, int day)
    {
        using (var first = WholeGame.StartAtHome(folder, day: 1))
        {
            WholeGame.Do("type Name_InputField Acorn\nclick TrueButton\nrun 1.5");
            var me = first.Game.Players.Values.Single().Character!;
            Players.All[player](me, first.Game);
            first.Game.Characters.NoteChanges(me);
        }

        Singletons.Reset();
        camera = new();
        server = WholeGame.StartAtHome(folder, day);
    }

    /// <summary>Presses what there is at home, and films each kind of press once.</summary>
    /// <param name="filmed">What has been filmed before, and now too.</param>
    /// <param name="tell">Gets what blinks most after a press, its film, and the presses that lead there.</param>
    public void PressAll(int mostPresses, HashSet<string> filmed, Action<Blink, Film, string> tell) =>
        new Presser(server.Game)
        {
            Most = mostPresses,
            IsHasty = false,
            Watch = (press, act) =>
            {
                if (!filmed.Add(Numbers().Replace(press, "")))
                {
                    act();
                    return;
                }

                var film = Film.Take(camera, act);
                if (film.FindBlinks().FirstOrDefault() is { } blink)
                    tell(blink, film, string.Join(" > ", Diary.Way.Where(step => step != press).Append(press)).ReplaceLineEndings(" "));
            },
        }.PressAll();

    public void Dispose()
    {
        server.Dispose();
        camera.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A press with another price is no other press.</summary>
    [GeneratedRegex(@"[\d.:/%]+")]
    private static partial Regex Numbers();
}
