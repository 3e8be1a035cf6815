using Game.Battle;

namespace Screens.Rewards;

/// <summary>A cell of the reel, with a piece of equipment.</summary>
public sealed partial class BoxOpenOneCtrl : Component
{
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Value = null!;

    public void Init(int equipID)
    {
        SpriteManager.GetEquip(Tables.Equip_equip.GetBeanById(equipID)?.EquipIcon ?? 0, Image_Icon);
        Text_Value.Text = equipID.ToString();
    }
}

/// <summary>A reel of equipment. It spins until the content of the chest is known, and stops there. A press anywhere hurries it.</summary>
public sealed partial class BoxOpenScrollCtrl : Component, IUpdate
{
    private const int CellCount = 25;

    /// <summary>The least number of cells from the next one to the result, when the result becomes known.</summary>
    private const int MinCellsAhead = 20;

    /// <summary>The number of cells over which the reel slows down before it stops at the result.</summary>
    private const int StoppingCells = 15;

    /// <summary>How many cells still pass at full speed once the result is known.</summary>
    private const int LastFastCells = 23;

    private const float Speed = 1500, SlowSeconds = 4;

    private enum Phase
    {
        Idle,
        Spinning,
        Stopping,
        Slowing,
    }

    [View] private SceneObject scrollparent = null!;
    [View] private BoxOpenOneCtrl itemone = null!;

    private readonly List<BoxOpenOneCtrl> cells = [];
    private List<int> passingItems = [];
    private Phase phase;
    private Haste haste = new();
    private float travelled, stopDistance;
    private int nextIndex, passedCells;

    /// <summary>Called when the reel has come to rest.</summary>
    public Action? OnScrollEnd { get; set; }

    private bool IsRolling => phase is Phase.Spinning or Phase.Stopping;

    private float Width => ((RectTransform)itemone.Transform).Size.X;

    public void Init()
    {
        passingItems = [.. Tables.Equip_equip.GetAllBeans().Select(static row => row.Id)];
        while (cells.Count < CellCount)
            cells.Add(itemone.SceneObject.Copy(scrollparent).GetComponent<BoxOpenOneCtrl>()!);
        StartScroll();
    }

    public void StartScroll()
    {
        passingItems.RandomSort();
        nextIndex = 0;
        passedCells = 0;
        travelled = 0;
        phase = Phase.Spinning;
        haste = new();
        foreach (var (index, cell) in cells.Index())
        {
            cell.SceneObject.SetActive(true);
            PlaceCell(cell, index * Width);
            FillNext(cell);
        }
    }

    /// <summary>Lets the reel stop at the given reward. If its cell would come too soon, it is moved further ahead.</summary>
    public void ReceiveData(DropData reward)
    {
        var length = passingItems.Count;
        var resultIndex = GetResultIndex(reward.id);
        if (resultIndex > nextIndex && resultIndex < nextIndex + MinCellsAhead)
        {
            passingItems.RemoveAt(resultIndex);
            resultIndex = (nextIndex + MinCellsAhead) % length;
            passingItems.Insert(resultIndex, reward.id);
        }

        nextIndex = (resultIndex - StoppingCells + length) % length;
        stopDistance = Width * (passedCells + LastFastCells);
        phase = Phase.Stopping;
    }

    public void Update()
    {
        for (var frames = IsRolling ? haste.TakePace() : 0; frames > 0 && IsRolling; frames--)
            Roll();
    }

    /// <summary>Rolls on by one frame.</summary>
    private void Roll()
    {
        var step = GameTime.Delta * Speed;
        if (phase == Phase.Stopping && travelled + step >= stopDistance)
        {
            step = stopDistance - travelled;
            phase = Phase.Slowing;
        }

        travelled += step;
        for (var i = cells.Count - 1; i >= 0; i--)
            MoveCell(cells[i], step);
        if (phase == Phase.Slowing)
            SlowDown();
    }

    private int GetResultIndex(int equipID)
    {
        var index = passingItems.IndexOf(equipID);
        if (index < 0)
            SdkManager.CrashReport(nameof(BoxOpenScrollCtrl), $"GetResultIndex[{equipID}] is error.");
        return index;
    }

    private void MoveCell(BoxOpenOneCtrl cell, float step)
    {
        var x = ((RectTransform)cell.Transform).AnchoredPosition.X - step;
        if (x <= -2 * Width)
        {
            x += CellCount * Width;
            FillNext(cell);
            if (phase == Phase.Spinning)
                passedCells++;
        }

        PlaceCell(cell, x);
    }

    private void SlowDown()
    {
        var startPositions = cells.ConvertAll(static cell => ((RectTransform)cell.Transform).AnchoredPosition.X);
        Tweens.New().EndWith(this).HurriedBy(haste).Change(SlowSeconds, progress =>
        {
            foreach (var (index, cell) in cells.Index())
                PlaceCell(cell, startPositions[index] - StoppingCells * Width * progress);
        }, Ease.OutCubic).Call(() => OnScrollEnd?.Invoke());
    }

    private void FillNext(BoxOpenOneCtrl cell)
    {
        cell.Init(passingItems[nextIndex]);
        nextIndex = (nextIndex + 1) % passingItems.Count;
    }

    private static void PlaceCell(BoxOpenOneCtrl cell, float x) => ((RectTransform)cell.Transform).AnchoredPosition = new(x, 0);
}
