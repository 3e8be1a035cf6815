using Game.Ui;
using Presses;

namespace Far;

/// <summary>
/// Looks for presses that bring something or make the hero stronger, and makes each of them again far from the server, where the player may leave
/// before it has answered. He is told of the same as next to it.
/// </summary>
/// <param name="game">It was kept, with a player who has a name.</param>
public sealed class LeaverTrial(FarGame game, ulong seed)
{
    /// <summary>Presses in one window, and windows that a press can lead through before something comes.</summary>
    private const int MostInWindow = 12, MostQuestions = 2;

    private readonly Luck luck = new(seed);
    private readonly HashSet<string> pressed = [];
    private readonly List<(Beginning Beginning, List<Deed> Deeds)> finds = [];

    /// <summary>How many gains were found.</summary>
    public int Gains => finds.Count;

    /// <summary>Looks for gains in some places of home.</summary>
    public void Search(IEnumerable<Beginning> places)
    {
        var player = Open();
        var watch = new GainWatch(game);
        foreach (var beginning in places.TakeWhile(_ => game.Me is not null))
        {
            player.Begin(beginning);
            Search(player, watch, beginning, []);
        }
    }

    /// <summary>Makes all presses again that have brought something.</summary>
    /// <returns>What was wrong, and behind a tab the presses that lead there.</returns>
    public IEnumerable<string> Leave() => finds.SelectMany(find => Leave(find.Beginning, find.Deeds));

    /// <param name="before">The presses that lead to the window in front.</param>
    private void Search(HastyPlayer player, GainWatch watch, Beginning beginning, List<Deed> before)
    {
        for (var presses = 0; presses < MostInWindow && game.Me is not null; presses++)
        {
            if (HastyPlayer.FindHomeControls() is not { Count: > 0 } controls)
                return;
            var control = luck.Draw(controls);
            if (Deed.On(control) is not { } deed || !pressed.Add($"{deed.Path} {deed.Words} {deed.Thing}"))
                continue;
            var front = Presser.Front;
            var state = watch.State;
            List<Deed> deeds = [.. before, deed];
            player.Press(control);
            FarGame.Run(HastyPlayer.Settle);
            if (watch.State != state)
                finds.Add((beginning, deeds));
            else if (Presser.Front != front && before.Count < MostQuestions)
                Search(player, watch, beginning, deeds);
            player.Begin(beginning);
            player.Repeat(before, HastyPlayer.Settle);
        }
    }

    private IEnumerable<string> Leave(Beginning beginning, List<Deed> deeds)
    {
        const int MostLeft = 3, LongestStay = 40;
        var delay = luck.DrawDelay();
        var windowsLeft = luck.Draw(MostLeft + 1);
        var frames = luck.Draw(LongestStay);
        var far = Play(delay, frames);
        var near = Play(answerTime: 0, HastyPlayer.LongestShow);
        var way = $"{beginning} > {string.Join(" > ", deeds.Select(static deed => deed.Name))}, {windowsLeft} times back after {frames} frames";
        return GainWatch.Compare(far, near).Select(fault => $"{fault}, {way}");

        GainWatch Play(double answerTime, int stay)
        {
            var player = Open();
            player.Begin(beginning);
            player.Repeat(deeds[..^1], HastyPlayer.Settle);
            var watch = new GainWatch(game);
            game.Line.Delay = answerTime;
            player.Repeat(deeds[^1..], stay);
            for (var left = 0; left < windowsLeft; left++)
            {
                BackKey.Instance.Press();
                FarGame.Run(HastyPlayer.Settle / MostLeft);
            }

            FarGame.Run((int)(3 * 60 * answerTime));
            game.Line.Delay = 0;
            player.LookAround();
            return watch.Close();
        }
    }

    private HastyPlayer Open()
    {
        game.ComeHome();
        return new(game);
    }
}
