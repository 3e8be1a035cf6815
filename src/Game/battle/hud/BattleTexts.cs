using System.Numerics;
using Engine.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Keeps what is written in a battle apart: nothing lies over something else. Names and bars fade below what matters more, notices look for a
/// free place when they come, and numbers make room for newer ones.
/// </summary>
public sealed class BattleTexts
{
    /// <summary>A number that cannot come free by moving so often or so far is not shown.</summary>
    private const int MostMoves = 6;
    private const float LongestWay = 110;

    /// <summary>So many numbers over foes are strong at once. Older ones let the player see what flies beneath them.</summary>
    private const int StrongNumbers = 2;

    /// <summary>How much is left of the older numbers.</summary>
    private const float OldNumberAlpha = 0.25f;

    /// <summary>How much is left of what hangs over the hero, and within how many units it fades.</summary>
    private const float FaintAlpha = 0.25f, FadeWidth = 30;

    /// <summary>From the middle of the hero to his side, to his cap and to his feet.</summary>
    private static readonly Vector2 heroReach = new(36, 44);

    private readonly List<BattleText> texts = [];

    /// <summary>The oldest first.</summary>
    private readonly List<HPChanger> numbers = [];

    /// <summary>
    /// How much is shown of what hangs over a fighter: in a crowd the player has to see his hero behind the wounds and bars of others.
    /// </summary>
    internal static float ShareBesideHero(EntityBase? owner, Vector2 middle, Vector2 reach)
    {
        var hero = GameLogic.Self;
        if (!hero.Exists() || owner == hero)
            return 1;
        var feet = Utils.WorldToUIPoint(hero.position);
        var gap = Vector2.Abs(middle - new Vector2(feet.X, feet.Y + heroReach.Y)) - heroReach - reach;
        return Math.Clamp(1 + Math.Max(gap.X, gap.Y) / FadeWidth, FaintAlpha, 1);
    }

    internal void Add(BattleText text) => texts.Add(text);

    internal void Remove(BattleText text) => texts.Remove(text);

    internal void Add(HPChanger number) => numbers.Add(number);

    internal void Remove(HPChanger number) => numbers.Remove(number);

    /// <summary>Whether something that matters more lies where a text stands.</summary>
    internal bool IsCovered(BattleText text)
    {
        if (text.Rank is TextRank.Name or TextRank.Door && LiesOverHero(text.Area))
            return true;
        foreach (var other in texts)
            if (other.Rank > text.Rank && other.Area.Overlaps(text.Area))
                return true;
        return false;
    }

    /// <summary>Whether the screen always tells something there.</summary>
    internal bool IsTaken(in Rect place)
    {
        foreach (var text in texts)
            if (text.Rank == TextRank.Screen && text.Area.Overlaps(place))
                return true;
        return false;
    }

    internal bool IsShown(TextRank rank)
    {
        foreach (var text in texts)
            if (text.Rank == rank && !text.Area.IsEmpty)
                return true;
        return false;
    }

    /// <summary>How far a notice has to move down so that it covers neither another one nor a door's sign nor what the screen always tells.</summary>
    internal float FindDrop(BattleText notice, in Rect place)
    {
        var drop = 0f;
        for (var move = 0; move < MostMoves; move++)
        {
            if (FindCovered(notice, Moved(place, -drop)) is not { } other)
                break;
            drop = place.Max.Y - other.Area.Min.Y;
        }

        return drop;
    }

    /// <summary>Finds how far a number has to move up, or down below the texts at the top; false when there is no room for it.</summary>
    internal bool TryFindRoom(HPChanger number, in Rect place, out float lift)
    {
        lift = 0;
        var movesDown = false;
        for (var move = 0; move < MostMoves; move++)
        {
            if (!TryFindCovered(number, Moved(place, lift), out var other, ref movesDown))
                return Math.Abs(lift) <= LongestWay;
            lift = movesDown ? other.Min.Y - place.Max.Y : other.Max.Y - place.Min.Y;
        }

        return false;
    }

    /// <summary>How strongly a number is shown among all others.</summary>
    internal float ShareInCrowd(HPChanger number)
    {
        var firstStrong = Math.Max(0, numbers.Count - StrongNumbers);
        return numbers.IndexOf(number, firstStrong) >= 0 ? 1 : OldNumberAlpha;
    }

    private static bool LiesOverHero(in Rect place) =>
        ShareBesideHero(owner: null, (place.Min + place.Max) / 2, (place.Max - place.Min) / 2) <= FaintAlpha;

    private static Rect Moved(in Rect place, float way) => new(place.Min + new Vector2(0, way), place.Max + new Vector2(0, way));

    private BattleText? FindCovered(BattleText notice, in Rect place)
    {
        foreach (var other in texts)
            if (IsInTheWay(other, notice) && other.Area.Overlaps(place))
                return other;
        return null;
    }

    /// <summary>Messages move each other up, and cards and announcements take turns.</summary>
    private static bool IsInTheWay(BattleText other, BattleText notice)
    {
        var takeTurns = other.Rank >= TextRank.Card && notice.Rank >= TextRank.Card;
        return other.Rank is TextRank.Door or >= TextRank.Screen && other.Rank != notice.Rank && !takeTurns;
    }

    private bool TryFindCovered(HPChanger number, in Rect place, out Rect other, ref bool movesDown)
    {
        foreach (var text in texts)
            if (text.Area.Overlaps(place))
            {
                other = text.Area;
                movesDown |= text.Rank >= TextRank.Screen;
                return true;
            }

        for (var i = numbers.Count - 1; i >= 0 && numbers[i] != number; i--)
            if (numbers[i].Area.Overlaps(place))
            {
                other = numbers[i].Area;
                return true;
            }

        other = default;
        return false;
    }
}
