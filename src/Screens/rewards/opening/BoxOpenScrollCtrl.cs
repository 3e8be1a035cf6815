using Game.Battle;

namespace Screens.Rewards;

/// <summary>A piece of equipment that runs past on the reel.</summary>
public sealed partial class BoxOpenOneCtrl : Component
{
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Value = null!;

    public void Init(int equipid)
    {
        SpriteManager.GetEquip(Tables.Equip_equip.GetBeanById(equipid)?.EquipIcon ?? 0, Image_Icon);
        Text_Value.Text = equipid.ToString();
    }
}

/// <summary>Equipment runs past faster and faster to read, until it is known what comes out: there the reel comes to rest.</summary>
public sealed partial class BoxOpenScrollCtrl : Component, IUpdate
{
    private const int Count = 25, Ahead = 20, Behind = 15, StopAfter = 23;
    private const float MaxSpeed = 1500, SlowTime = 4;

    private enum Phase
    {
        Idle,
        Spinning,
        Stopping,
        Slowing,
    }

    [View] private SceneObject scrollparent = null!;
    [View] private BoxOpenOneCtrl itemone = null!;

    private readonly List<BoxOpenOneCtrl> list = [];
    private List<int> equips = [];
    private Phase state;
    private float travelled, stopDistance;
    private int currentindex, gocount;

    /// <summary>Told when the reel has come to rest.</summary>
    public Action? OnScrollEnd { get; set; }

    private float Width => ((RectTransform)itemone.Transform).Size.X;

    public void Init()
    {
        equips = [.. Tables.Equip_equip.GetAllBeans().Select(static row => row.Id)];
        while (list.Count < Count)
            list.Add(itemone.SceneObject.Copy(scrollparent).GetComponent<BoxOpenOneCtrl>()!);
        StartScroll();
    }

    public void StartScroll()
    {
        equips.RandomSort();
        currentindex = 0;
        gocount = 0;
        travelled = 0;
        state = Phase.Spinning;
        foreach (var (index, cell) in list.Index())
        {
            cell.SceneObject.SetActive(true);
            Place(cell, index * Width);
            Next(cell);
        }
    }

    /// <summary>It is known what comes out. It is moved so far ahead that it has not run past yet.</summary>
    public void ReceiveData(DropData reward)
    {
        var length = equips.Count;
        var resultIndex = GetResultIndex(reward.id);
        if (resultIndex > currentindex && resultIndex < currentindex + Ahead)
        {
            equips.RemoveAt(resultIndex);
            equips.Insert(resultIndex = (currentindex + Ahead) % length, reward.id);
        }

        currentindex = (resultIndex - Behind + length) % length;
        stopDistance = Width * (gocount + StopAfter);
        state = Phase.Stopping;
    }

    public void Update()
    {
        if (state is not (Phase.Spinning or Phase.Stopping))
            return;
        var step = GameTime.Delta * MaxSpeed;
        if (state == Phase.Stopping && travelled + step >= stopDistance)
        {
            step = stopDistance - travelled;
            state = Phase.Slowing;
        }
        travelled += step;
        for (var i = list.Count - 1; i >= 0; i--)
            Run(list[i], step);
        if (state == Phase.Slowing)
            SlowDown();
    }

    private int GetResultIndex(int equipid)
    {
        var index = equips.IndexOf(equipid);
        if (index < 0)
            SdkManager.CrashReport(nameof(BoxOpenScrollCtrl), $"GetResultIndex[{equipid}] is error.");
        return index;
    }

    private void Run(BoxOpenOneCtrl cell, float step)
    {
        var x = ((RectTransform)cell.Transform).AnchoredPosition.X - step;
        if (x <= -2 * Width)
        {
            x += Count * Width;
            Next(cell);
            if (state == Phase.Spinning)
                gocount++;
        }

        Place(cell, x);
    }

    private void SlowDown()
    {
        var from = list.ConvertAll(static cell => ((RectTransform)cell.Transform).AnchoredPosition.X);
        Tweens.New().With(this).Change(SlowTime, part =>
        {
            foreach (var (index, cell) in list.Index())
                Place(cell, from[index] - Behind * Width * part);
        }, Ease.OutCubic).Call(() => OnScrollEnd?.Invoke());
    }

    private void Next(BoxOpenOneCtrl cell)
    {
        cell.Init(equips[currentindex]);
        currentindex = (currentindex + 1) % equips.Count;
    }

    private static void Place(BoxOpenOneCtrl cell, float x) => ((RectTransform)cell.Transform).AnchoredPosition = new(x, 0);
}
