/*
 * Chooses by the words of the command line what to measure or play. The first switch handles the
 * benches that run only when named, and the parts that other processes of this program are started
 * for; each of its cases returns. Whatever matches none of them falls through to the list of short
 * measurements, where the words are names to pick from and no words mean the whole list. The local
 * function Play is handed to Crew.Serve and picks one piece of work by its first word.
 */
using Benchmarks;
using Engine;

// Cases are tried from top to bottom, so a narrow pattern must stand above a wider one with the
// same first word. Numbers go through int.Parse, which throws on anything else.
switch (args)
{
    // It plays for minutes and measures no speed, so it runs only when it is asked for.
    case ["chapter", .. var chapters]:
        ChapterBench.Run(chapters is [] ? 1 : int.Parse(chapters[0]));
        return;
    // The first word is a number and the rest are passed on as they are, so a number has to come
    // before any names.
    case ["chapters", .. var players]:
        ChapterBench.Compare(players is [] ? 12 : int.Parse(players[0]), [.. players.Skip(1)]);
        return;
    // The result becomes the exit code of the process, so a script can tell how it went. Benches
    // without a result leave the code at 0.
    case ["dares", .. var choice]:
        Environment.ExitCode = DareBench.Run(choice is [] ? 6 : int.Parse(choice[0]), [.. choice.Skip(1).Select(int.Parse)]);
        return;
    case ["builds", .. var choice]:
        BuildBench.Run(choice is [] ? 5 : int.Parse(choice[0]), [.. choice.Skip(1)]);
        return;
    case [Crew.Member]:
        Crew.Serve(Play);
        return;
    // "marks 20 3" calls Run(20, 3), "marks 20" calls Run(20, 1), and "marks" alone calls Run(14,
    // 1).
    case ["marks", .. var choice]:
        MarkBench.Run(choice is [] ? 14 : int.Parse(choice[0]), choice is [_, var luck, ..] ? int.Parse(luck) : 1);
        return;
    // The words come in the opposite order to the parameters: "pace 5 old" calls Run("old", 5).
    case ["pace", .. var evening]:
        PaceBench.Run(evening is [_, var save] ? save : "", evening is [] ? 3 : int.Parse(evening[0]));
        return;
    // This must stand above the plain month case, which would take "real" for its number of days
    // and fail to parse it. "month real 7 2 5" calls Fight(7, 2, 5).
    case ["month", "real", .. var days]:
        MonthBench.Fight(days is [] ? 14 : int.Parse(days[0]),
            days is [_, var seeds, ..] ? int.Parse(seeds) : 1, days is [_, _, var begin] ? int.Parse(begin) : 1);
        return;
    case ["month", .. var days]:
        MonthBench.Run(days is [] ? 90 : int.Parse(days[0]), days is [_, var chance] ? int.Parse(chance) : 1);
        return;
    case ["arrivals", .. var choice]:
        ArrivalBench.Run(choice is [] ? 6 : int.Parse(choice[0]), [.. choice.Skip(1)]);
        return;
    case ["evenings", .. var days]:
        Environment.ExitCode = EveningBench.Run(days is [] ? 28 : int.Parse(days[0]), days is [_, var fate] ? int.Parse(fate) : 1);
        return;
    // Both words lead to the same bench, and args[0] tells it which was meant. The console level
    // lies above Error, so that messages of the game do not break up the table.
    case ["weapons" or "shots", .. var ids]:
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Measure.PrintHead();
        WeaponBench.Run(args[0] == "shots", [.. ids.Select(int.Parse)]);
        return;
    case ["skills", .. var skills]:
        PromiseBench.Run([.. skills.Select(int.Parse)]);
        return;
    // PromiseBench.Run starts processes with this word and reads what Measure prints, so nothing
    // else should be written to the output here.
    case [PromiseBench.Part, .. var skills]:
        PromiseBench.Measure(skills.Select(int.Parse));
        return;
    case ["offers", .. var skills]:
        OfferBench.Run([.. skills.Select(int.Parse)]);
        return;
    case [OfferBench.Part, var kind, var learned, var hero, .. var skills]:
        OfferBench.Measure(int.Parse(kind), int.Parse(learned), int.Parse(hero), [.. skills.Select(int.Parse)]);
        return;
    case ["worth", .. var skills]:
        SkillBench.Run([.. skills.Select(int.Parse)]);
        return;
    case [SkillBench.Part, .. var skills]:
        SkillBench.Measure(skills.Select(int.Parse));
        return;
    case ["creatures", .. var creatures]:
        CreatureBench.Run([.. creatures.Select(int.Parse)]);
        return;
    case [CreatureBench.Part, .. var creatures]:
        CreatureBench.Measure(creatures.Select(int.Parse));
        return;
    case ["deeds", .. var creatures]:
        DeedBench.Run([.. creatures.Select(int.Parse)]);
        return;
    case ["pets", .. var pets]:
        PetBench.Run([.. pets.Select(int.Parse)]);
        return;
    case ["sights", .. var players]:
        SightBench.Run(players);
        return;
    // The pattern takes exactly one word; with none, or with more than one, the count is 1000.
    case ["kills", .. var number]:
        Environment.ExitCode = KillBench.Run(number is [var count] ? int.Parse(count) : 1000);
        return;
    case ["battles", .. var modes]:
        Environment.ExitCode = CampaignBench.Run(modes);
        return;
    case ["falls", .. var choice]:
        Environment.ExitCode = FallBench.Run(choice is [] ? 1 : int.Parse(choice[0]), [.. choice.Skip(1)]);
        return;
    case ["presses", .. var chosen]:
        Environment.ExitCode = PressBench.Run(chosen);
        return;
    // PressBench starts this for one player on one day, and hands on the chosen words so that the
    // child visits the same pages.
    case [PressBench.Player, var player, var day, .. var chosen]:
        PressBench.Press(player, int.Parse(day), chosen);
        return;
    case ["far", .. var evenings]:
        Environment.ExitCode = FarBench.Run(evenings);
        return;
    // Bare "blinks" runs both benches, and a nonzero result of either shows in the sum. It must
    // stand above the wider case below, which matches an empty rest too.
    case ["blinks"]:
        Environment.ExitCode = BlinkBench.Run([]) + BattleBlinkBench.Run([]);
        return;
    // Above the next case as well, or "battles" would be taken for the name of a player.
    case ["blinks", "battles", .. var modes]:
        Environment.ExitCode = BattleBlinkBench.Run(modes);
        return;
    case ["blinks", .. var players]:
        Environment.ExitCode = BlinkBench.Run(players);
        return;
    case ["lives", .. var things]:
        Environment.ExitCode = LifeBench.Run(things);
        return;
    case [LifeBench.Part, .. var things]:
        LifeBench.Live(things);
        return;
    case ["runs", .. var chapters]:
        Environment.ExitCode = RunBench.Run(chapters);
        return;
    case ["pairs", var folder]:
        Environment.ExitCode = PairBench.Run(folder);
        return;
    case [KillBench.Player, var folder, var fights]:
        KillPlayer.Play(folder, bool.Parse(fights));
        return;
}

// ./bench [name ...]: the named measurements, or all of them.
(string Name, Action Run)[] all =
[
    ("battle", BattleBench.Run),
    ("bullets", BulletBench.Run),
    ("journey", JourneyBench.Run),
    ("packets", PacketBench.Run),
    ("room", RoomBench.Run),
    ("start", StartBench.Run),
    ("tables", TableBench.Run),
    ("tour", TourBench.Run),
    ("tweens", TweenBench.Run),
    ("views", ViewBench.Run),
    ("windows", WindowBench.Run),
    ("windows", FullWindowBench.Run),
];
Measure.PrintHead();
// A name may stand in the list more than once: "windows" runs both of its entries. A name that is
// not in the list runs nothing, and just the head is printed.
foreach (var (name, run) in all)
    if (args.Length == 0 || args.Contains(name))
    {
        // What the game says would stand between the figures, and cost time.
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        // The level is set before each run and not once, because a measurement may reset the
        // singletons, as RoomBench does.
        run();
    }

// Does one piece of work for a crew member. Most patterns have a fixed length, and words that fit
// none are passed over without a message, so a bench that changes what it sends must change its
// pattern here too.
static void Play(string[] words)
{
    switch (words)
    {
        case [ChapterBench.Player, var first, var last, var tries, var stands, var stage, .. var skills]:
            // Both ends belong to the range: first 3 and last 5 play the seeds 3, 4 and 5.
            for (var seed = int.Parse(first); seed <= int.Parse(last); seed++)
                ChapterPlayer.Play(seed, int.Parse(tries), bool.Parse(stands), stage, [.. skills.Select(int.Parse)]);
            break;
        case [ArrivalBench.Player, var luck, .. var stages]:
            ArrivalBench.Live(int.Parse(luck), stages);
            break;
        case [DareBench.Player, var seed, .. var dares]:
            DareBench.Try(int.Parse(seed), [.. dares.Select(int.Parse)]);
            break;
        // PetBench sends these words, one pet and one chapter at a time, and PetPlayer answers
        // with the line that it reads.
        case [PetBench.Player, var pet, var chapter]:
            PetPlayer.Play(int.Parse(pet), int.Parse(chapter));
            break;
        case [BlinkBench.Player, var player, var folder]:
            BlinkBench.Look(player, folder);
            break;
        case [SightBench.Player, var player, var day]:
            SightBench.Tell(player, int.Parse(day));
            break;
        case [DeedBench.Player, var creature]:
            DeedBench.Tell(int.Parse(creature));
            break;
        case [BattleBlinkBench.Player, var mode, var folder]:
            BattleBlinkBench.Look(mode, folder);
            break;
        case [CampaignBench.Player, var first, var ending]:
            CampaignBench.Fight(first, Enum.Parse<Battles.Ending>(ending));
            break;
        case [FarBench.Player, .. var part]:
            FarBench.Play(part);
            break;
        case [FallBench.Player, var end, var first, var step]:
            FallBench.Fall(end, int.Parse(first), int.Parse(step));
            break;
        case [RunPlayer.Kind, RunPlayer.Skills, var group]:
            RunPlayer.Compare(int.Parse(group));
            break;
        // Two words share this case, so words[1] is looked at again to tell which of them it was.
        case [RunPlayer.Kind, ThreadPlayer.Free or ThreadPlayer.Faithful, var stage]:
            ThreadPlayer.Play(stage, isFaithful: words[1] == ThreadPlayer.Faithful);
            break;
        case [RunPlayer.Kind, var stage]:
            RunPlayer.Play(stage);
            break;
        case [MonthBench.Player, var life, var days, var luck, var start]:
            MonthBench.FightAlone(int.Parse(life), int.Parse(days), int.Parse(luck), int.Parse(start));
            break;
    }
}
