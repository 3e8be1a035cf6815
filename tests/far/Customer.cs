using Engine;
using Engine.Ui;
using Game.Ui;
using Presses;

namespace Far;

/// <summary>A player who reads what he agrees to, and looks at what he pays and gets for it.</summary>
public sealed class Customer
{
    private readonly FarGame game;
    private readonly HastyPlayer player;
    private readonly Ledger ledger;

    /// <summary>What stood in the window in which he has pressed last, or beside that button of home.</summary>
    private string readBefore = "";

    /// <summary>What he has read when his finger has landed, and how many requests the game had sent until then.</summary>
    private (Terms Terms, int Requests)? landing;

    public Customer(FarGame game, Beginning beginning)
    {
        this.game = game;
        player = new(game);
        player.Begin(beginning);
        ledger = new(game.Server);
        player.Landed += control => landing ??= (Terms.Beside(control), game.Line.Requests.Count);
    }

    /// <summary>With the same luck he draws the same from a chest.</summary>
    public ulong Luck { get; init; } = 1;

    public IReadOnlyList<Deed> Deeds => player.Deeds;

    /// <inheritdoc cref="HastyPlayer.Repeat"/>
    public void Repeat(IEnumerable<Deed> deeds, int pause) => player.Repeat(deeds, pause);

    /// <summary>Presses a control, and waits for what comes of it. Null if his finger has pressed nothing.</summary>
    public Deal? Agree(Control control)
    {
        if (game.Line.Delay == 0)
            ledger.SkipWhatCame();
        game.Server.Seed(Luck);
        landing = null;
        var seenBefore = LookAround();
        // All over home stand numbers that have nothing to do with the button.
        var readNow = Presser.Front == WindowID.WindowID_Main ? Terms.Beside(control).Words : Sight.Read(Presser.Front);
        player.Press(control);
        var hasNews = false;
        for (var frames = HastyPlayer.Settle + (int)(3 * 60 * game.Line.Delay); frames > 0; frames--)
        {
            const int Glance = 10; // news stay for longer
            FarGame.Run(1);
            hasNews |= frames % Glance == 0 && !LookAround().IsSubsetOf(seenBefore);
        }

        var read = $"{readBefore}|{readNow}";
        readBefore = readNow;
        if (landing is not var (terms, firstRequest))
            return null;
        var changes = ledger.Entries.Skip(firstRequest).SelectMany(static entry => entry.Changes).GroupBy(static change => change.Key)
            .ToDictionary(static same => same.Key, static same => same.Sum(static change => change.Value));
        return new(terms, read, changes.Where(static change => change.Value != 0).ToDictionary(), hasNews);
    }

    /// <summary>All that he can read, and how far lists are scrolled: one may lead him to what he lacks.</summary>
    private static HashSet<string> LookAround()
    {
        var lists = Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy)
            .Select(static node => node.GetComponent<ScrollView>()?.Content).OfType<RectTransform>();
        return [.. Sight.Read().Split('|'), .. lists.Select(static list => $"{list.SceneObject.Path} at {list.AnchoredPosition}")];
    }
}
