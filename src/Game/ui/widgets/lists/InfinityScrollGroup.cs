using System.Numerics;
using Engine.Ui;

namespace Qel.UI;

/// <summary>The list that all long lists of screens are built on. It calls back when a cell has to show another row.</summary>
public sealed partial class InfinityScrollGroup : RecyclingList
{
    private readonly Dictionary<Type, ComponentAction> updateChildComponentCallBack = [];
    private Action<int, SceneObject>? updateChildCallBack;

    /// <summary>Fills cells of one class.</summary>
    public abstract class ComponentAction
    {
        public abstract void Invoke(int index, SceneObject item);
    }

    public sealed class ChildComponentAction<T> : ComponentAction where T : class
    {
        public Action<int, T>? callBack { get; set; }

        public override void Invoke(int index, SceneObject item)
        {
            if ((item as T ?? item.GetComponent<T>()) is { } component)
                callBack?.Invoke(index, component);
        }
    }

    /// <summary>Called when the list has moved.</summary>
    public Action? updatescrollcall { get; set; }

    public Action<Vector2>? onSizeChange { get => SizeChanged; set => SizeChanged = value; }

    public int itemCount => Count;

    private ScrollView? ScrollRect => SceneObject.GetComponentInParent<ScrollView>();

    /// <summary>Sets the list up. It never creates more cells than can be seen.</summary>
    /// <param name="maxCells">The highest number of cells that are created.</param>
    /// <param name="lowerMaxCells">A lower limit for that number; 0 for none.</param>
    /// <param name="itemCount">The number of rows.</param>
    /// <param name="copyItemChild">The cell that is copied; null keeps the last one.</param>
    public void Init(int maxCells, int lowerMaxCells, int itemCount, SceneObject? copyItemChild)
    {
        MaxCells = lowerMaxCells > 0 ? Math.Min(maxCells, lowerMaxCells) : maxCells;
        Template = copyItemChild ?? Template;
        FillCell = UpdateChildListCallback;
        ScrollRect?.ValueChanged = _ => updatescrollcall?.Invoke();
        SetItemCount(itemCount);
    }

    public void SetItemCount(int newCount) => Count = newCount;

    public void RefreshAll() => Refill();

    public void StopMovement() => ScrollRect?.StopMovement();

    public void ScrollToItem(int itemIndex)
    {
        if (itemIndex >= 0 && itemIndex < itemCount)
            ScrollTo(itemIndex);
    }

    public void RegUpdateCallback<T>(Action<int, T> callback) where T : class
    {
        if (!updateChildComponentCallBack.TryGetValue(typeof(T), out var action))
            updateChildComponentCallBack[typeof(T)] = action = new ChildComponentAction<T>();
        ((ChildComponentAction<T>)action).callBack += callback;
    }

    public void UnRegUpdateCallback<T>(Action<int, T> callback) where T : class
    {
        if (updateChildComponentCallBack.GetValueOrDefault(typeof(T)) is ChildComponentAction<T> action)
            action.callBack -= callback;
    }

    private void UpdateChildListCallback(int index, SceneObject item)
    {
        updateChildCallBack?.Invoke(index, item);
        foreach (var action in updateChildComponentCallBack.Values)
            action.Invoke(index, item);
    }
}

/// <summary>Makes the content of a scroll view as long as the list on it.</summary>
public sealed class InfinityScrollContent : Component
{
    public InfinityScrollGroup? mGroup { get; set; }

    public void FitContent(Vector2 size)
    {
        var rect = (RectTransform)Transform;
        rect.Size = SceneObject.GetComponentInParent<ScrollView>() is { Horizontal: true }
            ? rect.Size with { X = size.X }
            : rect.Size with { Y = size.Y };
    }

    protected override void Start()
    {
        mGroup ??= SceneObject.GetComponentInChildren<InfinityScrollGroup>(alsoInactive: true);
        mGroup?.onSizeChange += FitContent;
    }
}
