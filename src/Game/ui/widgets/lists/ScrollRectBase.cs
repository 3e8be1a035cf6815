using Engine.Ui;

namespace Game.Ui;

/// <summary>The scroll view of the game. Code can stop it from being dragged, and it can have whole pages, some of them locked.</summary>
public partial class ScrollRectBase : ScrollView, IPointerClick
{
    /// <summary>The part of its way that the content glides in a frame, until it is near enough to jump to its goal.</summary>
    private const float GlidePartPerFrame = 0.2f, JumpDistance = 3;

    /// <summary>The position that the content glides to; null while it does not glide.</summary>
    private float? goalPosition;

    private bool isDraggable = true;

    public Action<PointerEvent>? BeginDrag { get; set; }

    public Action<PointerEvent>? Drag { get; set; }

    public Action<PointerEvent>? EndDrag { get; set; }

    public Action? OnClick { get; set; }

    /// <summary>Whether the finger may move the content.</summary>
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

    /// <summary>Locks dragging, even if <see cref="UseDrag"/> was switched on.</summary>
    public bool DragDisableForce { get; set; }

    /// <summary>Whether the view handles drags at all.</summary>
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

    /// <summary>Begins a drag. Another scroll view can also call it, to pass its drags on to this one.</summary>
    public void OnBeginDragInternal(PointerEvent e)
    {
        goalPosition = null;
        base.OnBeginDrag(e);
        bDragging = true;
        bSendFinish = false;
        BeginDrag?.Invoke(e);
    }

    public void OnDragInternal(PointerEvent e)
    {
        base.OnDrag(e);
        Drag?.Invoke(e);
    }

    public void OnEndDragInternal(PointerEvent e)
    {
        base.OnEndDrag(e);
        bDragging = false;
        if (UseWhole)
            ChoosePage(e);
        EndDrag?.Invoke(e);
    }

    public override void LateUpdate()
    {
        if (UseWhole && !bDragging && !bSendFinish)
            MoveToPage();
        if (goalPosition is { } target)
            Glide(target);
        base.LateUpdate();
    }

    /// <summary>Ends a drag, since a view that is hidden is not told when the finger lets go.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        bDragging = false;
    }

    private void Glide(float target)
    {
        var position = Horizontal ? Content!.AnchoredPosition.X : Content!.AnchoredPosition.Y;
        if (MathF.Abs(position - target) < JumpDistance)
            goalPosition = null;
        SetContentPosition(goalPosition is null ? target : position + (target - position) * GlidePartPerFrame);
    }

    private void SetContentPosition(float value)
    {
        if (Content.Exists())
            Content.AnchoredPosition = Horizontal
                ? Content.AnchoredPosition with { X = value }
                : Content.AnchoredPosition with { Y = value };
    }
}
