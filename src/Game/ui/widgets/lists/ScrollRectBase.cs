using Engine.Ui;

namespace Game.Ui;

/// <summary>The scroll view of the game: code can hold it, move it, and let it stop at whole pages, some of them locked.</summary>
public partial class ScrollRectBase : ScrollView, IPointerClick
{
    /// <summary>Where the content glides to; null while it does not.</summary>
    private float? goal;

    private bool isDraggable = true;

    public Action<PointerEvent>? BeginDrag { get; set; }

    public Action<PointerEvent>? Drag { get; set; }

    public Action<PointerEvent>? EndDrag { get; set; }

    public Action? OnClick { get; set; }

    /// <summary>Whether the finger may move it.</summary>
    public bool UseDrag
    {
        get => isDraggable && !DragDisableForce;
        set
        {
            isDraggable = value;
            if (!value)
                bDragging = false;
        }
    }

    /// <summary>Set: the finger never moves it, whatever <see cref="UseDrag"/> was set to.</summary>
    public bool DragDisableForce { get; set; }

    /// <summary>Off: it does not even hear of drags.</summary>
    public bool bUseScrollEvent { get; set; } = true;

    public bool bDragging { get; set; }

    private bool IsMovable => bUseScrollEvent && UseDrag;

    public void OnPointerClick(PointerEvent e) => OnClick?.Invoke();

    public override void OnBeginDrag(PointerEvent e)
    {
        if (IsMovable)
            OnBeginDragInternal(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        if (IsMovable)
            OnDragInternal(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        if (IsMovable)
            OnEndDragInternal(e);
        else
            base.OnEndDrag(e);
    }

    /// <summary>For a scroll view that hands its drags over to this one.</summary>
    public void OnBeginDragInternal(PointerEvent e)
    {
        goal = null;
        base.OnBeginDrag(e);
        bDragging = true;
        bSendFinish = false;
        BeginDrag?.Invoke(e);
    }

    public void OnDragInternal(PointerEvent e)
    {
        base.OnDrag(e);
        speed = Horizontal ? e.Delta.X : -e.Delta.Y;
        Drag?.Invoke(e);
    }

    public void OnEndDragInternal(PointerEvent e)
    {
        base.OnEndDrag(e);
        bDragging = false;
        if (UseWhole)
            ChoosePage();
        EndDrag?.Invoke(e);
    }

    public override void LateUpdate()
    {
        if (UseWhole && !bDragging && !bSendFinish)
            MoveToPage();
        if (goal is { } target)
            Glide(target);
        base.LateUpdate();
    }

    /// <summary>A finger that still held it then is never heard of again.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        bDragging = false;
    }

    private void Glide(float target)
    {
        var position = Horizontal ? Content!.AnchoredPosition.X : Content!.AnchoredPosition.Y;
        if (MathF.Abs(position - target) < 3)
            goal = null;
        Put(goal is null ? target : position + (target - position) * 0.2f);
    }

    private void Put(float value)
    {
        if (Content.Exists())
            Content.AnchoredPosition = Horizontal
                ? Content.AnchoredPosition with { X = value }
                : Content.AnchoredPosition with { Y = value };
    }
}
