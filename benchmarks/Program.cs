using Benchmarks;

// ./bench [name ...]: the named measurements, or all of them.
if (args is [ChapterBench.Player, var seed, var tries])
{
    ChapterPlayer.Play(int.Parse(seed), int.Parse(tries));
    return;
}

(string Name, Action Run)[] all =
[
    ("battle", BattleBench.Run),
    ("bullets", BulletBench.Run),
    ("chapter", ChapterBench.Run),
    ("packets", PacketBench.Run),
    ("room", RoomBench.Run),
    ("tables", TableBench.Run),
    ("tweens", TweenBench.Run),
    ("views", ViewBench.Run),
    ("windows", WindowBench.Run),
];
foreach (var (name, run) in all)
    if (args.Length == 0 || args.Contains(name))
        run();
