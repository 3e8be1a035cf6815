/*
 * Plays one chapter with one pet and prints one tab-separated line of results, or a fault line
 * when the game fails. The static Play sets up the folder and the server; the private one equips
 * the hero, sends the bot off and sums up. Meanwhile Watch compares the present frame with the
 * last through positions, and OnHit adds up damage as it falls. A shot enters shots when Watch
 * first sees it and is marked by OnHit under the same bullet id.
 */
using System.Numerics;
using ClientLogic.Data;
using Desktop;
using Engine;
using Game.Battle;
using LocalServer;
using TableTool;

namespace Benchmarks;

/// <summary>A beginner who takes a pet into a chapter, and watches what it does while there are enemies.</summary>
public sealed class PetPlayer([IdOf("Character_Baby")] int pet, int chapter, InnerServer server) : Traveller(server)
{
    private const int LongestRun = 900;

    /// <summary>Cells a second: whoever is slower stands.</summary>
    private const float Slow = 0.3f;

    private readonly Dictionary<int, Shot> shots = [];

    /// <summary>Where everybody was in the last frame. Whoever is here is also listened to.</summary>
    private readonly Dictionary<EntityBase, Vector3> positions = [];

    private long allDamage, petDamage;
    private double fightTime, latestAttack, longestPause;

    /// <summary>A shot of the pet's.</summary>
    private sealed class Shot(bool isAtWalker)
    {
        public bool IsAtWalker { get; } = isAtWalker;

        public bool HasHit { get; set; }
    }

    private static EntityBabyBase? Pet => GameLogic.Release.Entity.GetBabys().FirstOrDefault();

    public static void Play([IdOf("Character_Baby")] int pet, int chapter)
    {
        var folder = Begin();
        using (var server = Serve())
            try
            {
                new PetPlayer(pet, chapter, server).Play();
            }
            catch (FatalException e)
            {
                // PetBench knows this line by its first word and prints it below the table instead
                // of counting it.
                Console.WriteLine($"fault\t{pet}\t{chapter}\t{e.Message}");
            }

        Singletons.Reset();
        folder.Delete(recursive: true);
    }

    private void Play()
    {
        Arrive(chapter);
        var goal = Destination.Parse($"{chapter}");
        ComeBackAs(player =>
        {
            goal.OpenFor(player);
            player.Run.BabyList.Add(new DPlayerBabyInfo { BabyID = pet, Level = chapter, Star = 1 });
            player.Run.BabyCombatList.Set(0, pet);
        });
        SetOff(goal, chapter);
        // A strength of 1.5 gives a bonus of 5000, and a strength of 1 gives none.
        var bonus = (long)((goal.StrengthIn(1) - 1) * 10000);
        GameLogic.Self!.m_EntityData.ExcuteAttributes("Attack%", bonus);
        GameLogic.Self.m_EntityData.ExcuteAttributes("HPMax%", bonus);
        Do($"bot {LongestRun} {ChapterPlayer.Glance}");
        var counts = shots.Values.ToLookup(static shot => shot.IsAtWalker);
        // The order must match PetBench.Column, which reads these fields by index. A lookup gives
        // an empty group for a missing key, so a pet that shot at no walkers gets zeros.
        Console.WriteLine(string.Join('\t', PetBench.Player, pet, counts[false].Count(static shot => shot.HasHit), counts[false].Count(),
            counts[true].Count(static shot => shot.HasHit), counts[true].Count(), petDamage, allDamage, longestPause));
    }

    protected override void Watch()
    {
        if (!GameLogic.InGame || GameLogic.Paused || Pet is not { } friend)
            return;
        // Shots come first, because NoteFoes overwrites the old positions by which NoteShots tells
        // who walks.
        NoteShots(friend);
        NoteFoes();
        var isFight = positions.Count > 0 && GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() == false;
        fightTime += GameTime.Delta;
        // If the last attack was seen at 12.0 and none has followed by 14.5, the pause is 2.5.
        // Outside a fight latestAttack moves along with the clock, so the way between rooms adds
        // nothing.
        if (isFight && friend.m_AttackCtrl?.GetAttacking() != true)
            longestPause = Math.Max(longestPause, fightTime - latestAttack);
        else
            latestAttack = fightTime;
    }

    private void NoteShots(EntityBabyBase friend)
    {
        if (friend.m_HatredTarget is not { } target || !positions.TryGetValue(target, out var position))
            return;
        // In a frame of 0.02 s the limit is 0.006 cells.
        var isWalking = Vector3.Distance(position, target.position) > Slow * GameTime.Delta;
        foreach (var running in GameLogic.Release.Bullet.Running)
            if (running is BulletBase bullet && bullet.m_Entity == friend)
                shots.TryAdd(bullet.bulletids, new(isWalking));
    }

    private void NoteFoes()
    {
        var foes = GameLogic.Release.Entity.GetEntities();
        // A foe gets the handler when it is new in positions; a second subscription would count
        // its hits twice.
        foreach (var foe in foes)
        {
            if (!positions.ContainsKey(foe))
                foe.OnHitted += OnHit;
            positions[foe] = foe.position;
        }

        foreach (var gone in positions.Keys.Except(foes).ToList())
            positions.Remove(gone);
    }

    private void OnHit(EntityBase? attacker, long change, HitStruct hit)
    {
        // Damage is a negative change: -40 adds 40, while a healing of 25 adds 0.
        allDamage -= Math.Min(0, change);
        if (change >= 0 || hit.source is not EntityBabyBase)
            return;
        petDamage -= change;
        if (hit.bulletdata?.bullet is { } bullet && shots.TryGetValue(bullet.bulletids, out var shot))
            shot.HasHit = true;
    }
}
