namespace Game.Battle;

/// <summary>
/// The object of a room: its doors, and the parents of its things and pickups. The next room of the same size uses it again.
/// </summary>
public abstract partial class RoomControlBase : Component
{
    /// <param name="room">The room that the hero enters.</param>
    /// <param name="nextroom">The room after that; null after the last.</param>
    public sealed record Mode_LevelData(RoomGenerateBase.Room? room, RoomGenerateBase.Room? nextroom);

    private SceneObject? goodsParent;
    private SceneObject? goodsDropParent;

    protected bool m_bOpenDoor { get; set; }

    protected SceneObject? Collider_Parent { get; private set; }

    /// <summary>The parent of the room's things.</summary>
    public SceneObject GoodsParent => goodsParent ??= new("GoodsParent", SceneObject);

    /// <summary>The parent of pickups.</summary>
    public SceneObject GoodsDropParent => goodsDropParent ??= new("GoodsDropParent", SceneObject);

    public void Init(object? data)
    {
        mInitData = data;
        OnInit(data);
    }

    /// <summary>Opens the door ahead. Closing it closes those at the sides too.</summary>
    public void OpenDoor(bool open)
    {
        Collider_OpenDoor(open);
        OnOpenDoor(open);
    }

    public void Collider_OpenDoor(bool open)
    {
        OpenUpDoor(open);
        if (!open)
            OpenLeftRightDoor(left: false, right: false);
    }

    /// <summary>Opens or closes the way through the door ahead, without changing how the door looks.</summary>
    public void OpenUpDoor(bool open) => SwitchDoor(open, "door", "up", "upside");

    public void OpenLeftRightDoor(bool left, bool right)
    {
        OpenLeftDoor(left);
        OpenRightDoor(right);
    }

    public void OpenLeftDoor(bool open)
    {
        SwitchDoor(open, "leftdoor", "left", "leftside");
        OnOpenLeftDoor(open);
    }

    public void OpenRightDoor(bool open)
    {
        SwitchDoor(open, "rightdoor", "right", "rightside");
        OnOpenRightDoor(open);
    }

    public bool IsDoorOpen() => m_bOpenDoor;

    public void LayerShow(bool show) => OnLayerShow(show);

    public void SetText(string text) => OnSetText(text);

    /// <inheritdoc cref="SetLayer(int)"/>
    public void SetLayer(string text)
    {
    }

    public void Clear()
    {
        ClearGoods();
        ClearGoodsDrop();
    }

    public void ClearGoods() => OnClearGoods();

    public void ClearGoodsDrop() => OnClearGoodsDrop();

    public SceneObject? GetGoodsDropParent() => OnGetGoodsDropParent();

    public virtual void OnOpenDoor(bool open)
    {
    }

    protected virtual void OnAwake()
    {
    }

    protected virtual void OnInit(object? data) => mode_LevelData = data as Mode_LevelData;

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnOpenLeftDoor(bool open)
    {
    }

    protected virtual void OnOpenRightDoor(bool open)
    {
    }

    protected virtual void OnLayerShow(bool show)
    {
    }

    protected virtual void OnSetText(string text)
    {
    }

    protected virtual void OnClearGoods()
    {
    }

    protected virtual void OnClearGoodsDrop()
    {
    }

    protected virtual SceneObject? OnGetGoodsDropParent() => null;

    protected virtual void OnReceiveEvent(string name, object? data)
    {
    }

    protected override void Awake()
    {
        Collider_Parent = SceneObject.Find("Collider");
        OnAwake();
    }

    protected override void OnEnable() => OnEnabled();

    protected override void OnDisable() => OnDisabled();

    /// <summary>Switches the colliders of a door. An open one has a wall with a gap.</summary>
    private void SwitchDoor(bool open, string door, string wall, string wallWithGap)
    {
        Collider_Parent?.Find(door)?.SetActive(open);
        Collider_Parent?.Find(wall)?.SetActive(!open);
        Collider_Parent?.Find(wallWithGap)?.SetActive(open);
    }
}
