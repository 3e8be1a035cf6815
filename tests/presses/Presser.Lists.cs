using System.Numerics;
using Desktop.Drive;
using Engine;
using Engine.Ui;
using Game.Ui;
using Qel.UI;
using static Game.Ui.WindowID;

namespace Presses;

/// <summary>Lists whose cards exist only as long as they are in sight have to be turned.</summary>
public sealed partial class Presser
{
    /// <summary>There is more to come.</summary>
    private static bool GoesOn(ScrollView list) => list is ScrollRectBase { DragDisableForce: false }
        && IsCarousel(list) && list.HorizontalPosition < 0.99f
        || IsEndless(list) && list.VerticalPosition > 0.01f;

    private static bool IsCarousel(ScrollView list) => list.Content?.Size.X > list.Rect.Size.X + 1
        && list.GetType().BaseType is { IsGenericType: true } kind
        && kind.GetGenericTypeDefinition() == typeof(ScrollIntCtrl<>);

    private static bool IsEndless(ScrollView list) =>
        list.Content?.Size.Y > list.Rect.Size.Y + 1 && list.Content.SceneObject.GetComponent<InfinityScrollGroup>() is not null;

    /// <summary>Another card of a carousel, or other rows of a list, give the same buttons another meaning.</summary>
    private static string CardOf(Control control)
    {
        if (Front == WindowID_Main)
            return "";
        if (control.SceneObject.GetComponentInParent<ScrollView>() is { } list && IsEndless(list))
            return $"{list.VerticalPosition:0.0}";
        return string.Concat(Sight.Parts<ScrollView>(Front).Where(IsCarousel).Select(static list => $"{list.HorizontalPosition:0.0}"));
    }

    /// <summary>Badges that a list keeps out of sight, and to which none of its arrows leads.</summary>
    private static IEnumerable<string> LostBadges(WindowID window) =>
        from list in Sight.Parts<ScrollView>(window)
        where list is not ScrollRectBase { UseWhole: true } && !IsCarousel(list) && list.Content is not null
        let marks = Badges(list.SceneObject.Find("More"))
        from badge in Badges(list.Content!.SceneObject)
        where marks.Count == 0 && !list.Rect.Contains(Nodes.Centre(badge.SceneObject))
        select badge.SceneObject.Path;

    private static List<RedNodeCtrl> Badges(SceneObject? node)
    {
        var badges = new List<RedNodeCtrl>();
        node?.GetComponentsInChildren(badges);
        return badges.FindAll(static badge => badge.IsShown);
    }

    /// <summary>Whether a finger that comes down there takes hold of the list.</summary>
    private static bool IsTouched(ScrollView list, Vector2 at) =>
        Singletons.Get<Pointers>().NodeAt(at)?.GetComponentInParent<ScrollView>() == list;

    /// <summary>The finger rests before it lets go: a list goes no further than it was pulled, and a carousel to the next card.</summary>
    private void Swipe(ScrollView list)
    {
        var offset = IsCarousel(list) ? new Vector2(-0.6f * list.Rect.Size.X, 0) : new(0, 0.8f * list.Rect.Size.Y);
        var middle = Nodes.Centre(list.SceneObject);
        var start = middle - offset / 2;
        if (!IsTouched(list, start)) // a small sheet may lie there
            start = middle;
        StopGliding(list, start, offset);
        Do(hands.Drag(start, offset, 0.3f, holdSeconds: 0.5f));
        Run(5 * Settle);
    }

    /// <summary>A tap that stops a list presses nothing in it.</summary>
    private void StopGliding(ScrollView list, Vector2 start, Vector2 offset)
    {
        var front = Front;
        Do(hands.Drag(start, offset / 2, 0.1f, holdSeconds: 0));
        if (Singletons.Get<Pointers>().TakesPress(start))
            return; // it has come to its end
        Do(hands.Tap(list.SceneObject));
        Run(Settle);
        if (Front != front)
            Note($"a tap that stops {list.SceneObject.Name} opens {Front}");
    }
}
