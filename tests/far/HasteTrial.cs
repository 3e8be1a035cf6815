using Character = LocalServer.Character;

namespace Far;

/// <summary>
/// Presses on at home before the first answer has come. Afterwards the server keeps what it keeps after the same presses next to it, one after
/// the other, and the game shows that.
/// </summary>
/// <param name="game">It was kept, with a player who has a name.</param>
public sealed class HasteTrial(FarGame game, ulong seed)
{
    private const int FewestPresses = 2, MostPresses = 8;

    private readonly Luck luck = new(seed);
    private readonly Curiosity curiosity = new(seed);

    /// <summary>What the player was told in the last play.</summary>
    private GainWatch watch = null!;

    public int Presses { get; private set; }

    /// <summary>One more try from the kept game on.</summary>
    /// <returns>What was wrong, and behind a tab the presses that lead there.</returns>
    public IEnumerable<string> Try(Beginning beginning)
    {
        List<Deed> deeds = [];
        List<string> steps = [], requests = [], symptoms = [], deadButtons = [];
        var isComparable = false;
        var far = Play(player =>
        {
            player.Begin(beginning);
            _ = new DeadButtons(deadButtons.Add);
            steps = player.PressOn(FewestPresses + luck.Draw(MostPresses - FewestPresses + 1), luck, curiosity);
            deeds = [.. player.Deeds];
            requests = [.. game.Line.Requests];
            isComparable = player.IsComparable;
            symptoms = [.. Symptoms.FindLasting(game), .. deadButtons];
        });
        var told = watch.Close(); // the next play has its own
        Presses += steps.Count;
        var isUnlike = isComparable && IsUnlikeNear();
        if (isUnlike)
            symptoms.Add("the server keeps something else than after the same presses next to it");
        return symptoms.Select(symptom => $"{symptom}\t{beginning} > {string.Join(" > ", steps)}");

        bool IsUnlikeNear()
        {
            List<string> nearRequests = [];
            var hasMissed = false;
            var near = Repeat(deeds, HastyPlayer.Settle, player =>
            {
                nearRequests = [.. game.Line.Requests];
                hasMissed = player.HasMissed;
            });
            if (!hasMissed)
                symptoms.AddRange(GainWatch.Compare(told, watch.Close()));
            var differences = Records.Differences(far, near);
            if (hasMissed || differences.Count == 0 || requests.Order().SequenceEqual(nearRequests.Order()))
                return false;
            // What changes with the time says nothing, and what comes in a hurry also next to the server is not the line's fault.
            var byTime = Records.Differences(near, Repeat(deeds, 3 * HastyPlayer.Settle));
            return differences.Except(byTime).Any()
                && Records.Differences(far, Repeat(deeds, pause: null)).Except(byTime).Any()
                && !IsLikeAfterFewer();

            // A film is not begun while the server still answers another press.
            bool IsLikeAfterFewer()
            {
                var taken = deeds;
                for (var unlike = CountUnlike(deeds); unlike.Records > 0;)
                {
                    var best = taken.Select(deed => taken.FindAll(other => other != deed))
                        .Select(fewer => (Deeds: fewer, Unlike: CountUnlike(fewer))).MinBy(static choice => choice.Unlike.Sum);
                    if (best.Deeds is null || best.Unlike.Sum >= unlike.Sum)
                        return false;
                    taken = best.Deeds;
                    unlike = best.Unlike;
                }

                return true;
            }

            // Each request less shows that the next one is worth a try, also while the same records still differ.
            (int Records, int Sum) CountUnlike(List<Deed> fewer)
            {
                List<string> sent = [];
                var result = Repeat(fewer, HastyPlayer.Settle, _ => sent = [.. game.Line.Requests]);
                var records = Records.Differences(far, result).Except(byTime).Count();
                return (records, records + Math.Abs(sent.Count - requests.Count));
            }
        }

        Character Repeat(IEnumerable<Deed> presses, int? pause, Action<HastyPlayer>? atEnd = null) => Play(player =>
        {
            player.Begin(beginning);
            FarGame.Run(pause ?? 0); // else the first press would have the same time in all of them
            player.Repeat(presses, pause);
            atEnd?.Invoke(player);
        });
    }

    /// <returns>What the server keeps of the player afterwards.</returns>
    private Character Play(Action<HastyPlayer> act)
    {
        game.ComeHome();
        var player = new HastyPlayer(game);
        watch = new(game);
        act(player);
        player.LookAround();
        return Records.Copy(game.Me!);
    }
}
