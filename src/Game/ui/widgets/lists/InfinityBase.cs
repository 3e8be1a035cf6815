using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// A list of any length on a scroll view, with the few cells that can be seen. The screen gives it a cell to copy and fills the
/// cell of a row when it comes into view. A list of its own is one line: its cell's class.
/// </summary>
public abstract class InfinityBase<T> : Component where T : class
{
    private RecyclingList? infinity;

    /// <summary>The cell that is copied.</summary>
    public SceneObject? copyItem { get; set; }

    /// <summary>Fills the cell of a row.</summary>
    public Action<int, T>? updatecallback { get; set; }

    /// <summary>Told whenever the list has moved.</summary>
    public Action? updatescrollback { get; set; }

    private ScrollView? View => SceneObject.GetComponent<ScrollView>();

    public void Init(int itemcount)
    {
        if (View is not { Content: { } content } view)
        {
            Debug.LogError($"{SceneObject.Path} is a list without a scroll view around its cells.");
            return;
        }

        infinity = content.SceneObject.GetOrAddComponent<RecyclingList>();
        (infinity.Template, infinity.Fill) = (copyItem, Fill);
        copyItem?.SetActive(false);
        view.ValueChanged = _ => updatescrollback?.Invoke();
        infinity.Count = itemcount;
    }

    public void SetItemCount(int itemcount) => infinity?.Count = itemcount;

    public void Refresh() => infinity?.Refill();

    /// <summary>Ends the movement.</summary>
    public void StopMove() => View?.StopMovement();

    public void ScrollToItem(int index) => infinity?.ScrollTo(index);

    /// <summary>Makes one row longer than the others.</summary>
    public void SetRowLength(int index, float length) => infinity?.SetRowLength(index, length);

    private void Fill(int index, SceneObject cell)
    {
        if ((cell as T ?? cell.GetComponent<T>()) is { } item)
            updatecallback?.Invoke(index, item);
    }
}
