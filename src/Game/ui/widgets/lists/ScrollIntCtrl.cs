using Engine.Ui;
using Game.Battle;

namespace Game.Ui;

/// <summary>
/// A carousel. The card in the middle is the largest, and only the cards near it exist. After a swing it stops at one of them. A class for
/// another kind of card only names the component of its cards, and how large the middle one is.
/// </summary>
public abstract class ScrollIntCtrl<T> : ScrollRectBase where T : Component
{
    /// <summary>Cards that are further from the middle are removed.</summary>
    private const float VisibleDistance = 600;

    /// <summary>
    /// The carousel stops at the nearest card when its speed is below the first number, and has changed by less than the second one in a
    /// frame. Both are in units a second.
    /// </summary>
    private const float MaxStopSpeed = 200, MaxStopChange = 50;

    /// <summary>How far the carousel swings beyond a card before it rests there, in units, and how long each way takes.</summary>
    private const float SwingDistance = 10, SwingSeconds = 0.2f;

    private readonly List<T?> cards = [];
    private LocalViewObjectPool? cardPool;
    private RectTransform cardParent = null!;
    private Sequence? moving;
    private float itemWidth;
    private float lastSpeed;
    private bool isSwinging;

    /// <summary>The index of the card at which the carousel rests, or to which it turns.</summary>
    private int restingIndex;

    /// <summary>The card that is copied.</summary>
    public SceneObject copyItem { get; set; } = null!;

    /// <summary>Fills a card when it comes into view.</summary>
    public Action<int, T>? OnUpdateOne { get; set; }

    /// <summary>Called with the card in the middle while the carousel moves.</summary>
    public Action<int, T>? OnUpdateSize { get; set; }

    /// <summary>Called with the card at which the carousel stops.</summary>
    public Action<int, T>? OnScrollEnd { get; set; }

    public Action? OnBeginDragEvent { get; set; }

    /// <summary>How much faster the carousel swings than the finger has moved.</summary>
    public float Speed { get; set; } = 3;

    public int mCurrentIndex { get; private set; }

    protected float minScale { get; set; } = 1;

    protected float maxScale { get; set; } = 1.5f;

    private float CardsWidth => itemWidth * (cards.Count - 1);

    /// <summary>By how many units the cards are scrolled. At 0 the first one is in the middle.</summary>
    private float ScrollDistance
    {
        get => CardsWidth > 0 ? Math.Clamp(HorizontalPosition, 0, 1) * CardsWidth : 0;
        set => HorizontalPosition = CardsWidth > 0 ? value / CardsWidth : 0;
    }

    public void SetScale(float min, float max) => (minScale, maxScale) = (min, max);

    public void Init(int count)
    {
        if (cardPool is null)
            SetUp();
        DeInit();
        cards.Clear();
        cards.AddRange(new T?[count]);
        Content!.Size = Content.Size with { X = Math.Max(0, CardsWidth) + Rect.Size.X };
        StopMovement();
        HorizontalPosition = 0;
        mCurrentIndex = 0;
        restingIndex = 0;
        lastSpeed = 0;
        UpdateSize();
        ReportScrollEnd();
    }

    public void DeInit()
    {
        moving?.Kill();
        isSwinging = false;
        cardPool?.Collect<T>();
        for (var i = 0; i < cards.Count; i++)
            cards[i] = null;
    }

    /// <summary>Fills the cards that are there anew.</summary>
    public void Refill()
    {
        foreach (var (index, card) in cards.Index())
            if (card is not null)
                OnUpdateOne?.Invoke(index, card);
    }

    /// <summary>Brings a card to the middle.</summary>
    public void GotoInt(int index, bool playanimation = false)
    {
        if (index < 0 || index >= cards.Count)
            return;
        StopMovement();
        moving?.Kill();
        isSwinging = false;
        restingIndex = index;
        if (playanimation)
            moving = Tweens.New().InRealTime().Change(0.5f, Scroll(ScrollDistance, index * itemWidth)).Call(ReportScrollEnd);
        else
        {
            ScrollDistance = index * itemWidth;
            UpdateSize();
            ReportScrollEnd();
        }
    }

    /// <summary>Turns to the next card for each notch of the wheel.</summary>
    public override void OnWheel(PointerEvent e)
    {
        var isSideways = MathF.Abs(e.Delta.X) > MathF.Abs(e.Delta.Y);
        var notches = isSideways ? e.Delta.X : -e.Delta.Y;
        var step = WheelSteps(notches, isTurning: moving is { IsAlive: true });
        var index = Math.Clamp(restingIndex + step, 0, Math.Max(0, cards.Count - 1));
        if (!UseDrag || bDragging || isSwinging || index == restingIndex)
            return;
        OnBeginDragEvent?.Invoke();
        GotoInt(index, playanimation: true);
    }

    public override void LateUpdate()
    {
        base.LateUpdate();
        if (cards.Count == 0 || (!isSwinging && !bDragging))
            return;
        UpdateSize();
        if (bDragging)
            return;
        var speed = Velocity.X;
        if (MathF.Abs(speed - lastSpeed) < MaxStopChange && MathF.Abs(speed) < MaxStopSpeed)
        {
            isSwinging = false;
            StopMovement();
            ComeToRest();
        }

        lastSpeed = speed;
    }

    private void SetUp()
    {
        cardPool = LocalViewObjectPool.Create(SceneObject);
        cardPool.CreateCache<T>(copyItem);
        copyItem.SetActive(false);
        itemWidth = ((RectTransform)copyItem.Transform).Size.X;
        cardParent = new();
        _ = new SceneObject("Cards", cardParent, Content!.SceneObject);
        cardParent.AnchorMin = new(0, 0.5f);
        cardParent.AnchorMax = new(0, 0.5f);
        cardParent.Pivot = new(0, 0.5f);
        cardParent.SizeDelta = default;
        Horizontal = true;
        Vertical = false;
        BeginDrag += _ =>
        {
            moving?.Kill();
            OnBeginDragEvent?.Invoke();
        };
        EndDrag += _ =>
        {
            Velocity *= Speed;
            isSwinging = true;
        };
    }

    /// <summary>Swings to the nearest card, a little beyond it, and back.</summary>
    private void ComeToRest()
    {
        restingIndex = mCurrentIndex;
        var rest = restingIndex * itemWidth;
        var beyond = rest + MathF.CopySign(SwingDistance, rest - ScrollDistance);
        moving = Tweens.New().InRealTime()
            .Change(SwingSeconds, Scroll(ScrollDistance, beyond))
            .Change(SwingSeconds, Scroll(beyond, rest));
        ReportScrollEnd();
    }

    /// <summary>A part of a sequence that scrolls from one distance to another.</summary>
    private Action<float> Scroll(float from, float to) => progress =>
    {
        ScrollDistance = float.Lerp(from, to, progress);
        UpdateSize();
    };

    private void UpdateSize()
    {
        var middle = ScrollDistance;
        var largestScale = -1f;
        for (var i = 0; i < cards.Count; i++)
        {
            var distance = MathF.Abs(i * itemWidth - middle);
            if (distance > VisibleDistance)
            {
                if (cards[i] is { } farCard)
                    cardPool!.EnQueue<T>(farCard.SceneObject);
                cards[i] = null;
                continue;
            }

            var card = cards[i] ??= Show(i);
            var scale = maxScale - Math.Clamp(distance / itemWidth, 0, 1) * (maxScale - minScale);
            card.Transform.LocalScale = new(scale);
            if (scale > largestScale)
            {
                largestScale = scale;
                mCurrentIndex = i;
            }
        }

        if (cards.Count == 0 || cards[mCurrentIndex] is not { } nearest)
            return;
        nearest.Transform.SetAsLastSibling();
        OnUpdateSize?.Invoke(mCurrentIndex, nearest);
    }

    private T Show(int index)
    {
        var card = cardPool!.DeQueue<T>()!;
        GameTools.SetParentNormal(card.Transform, cardParent);
        ((RectTransform)card.Transform).AnchoredPosition = new(itemWidth * index + Rect.Size.X / 2, 0);
        OnUpdateOne?.Invoke(index, card);
        return card;
    }

    private void ReportScrollEnd()
    {
        if (mCurrentIndex < cards.Count && cards[mCurrentIndex] is { } card)
            OnScrollEnd?.Invoke(mCurrentIndex, card);
    }
}
