using System.Numerics;
using Game.Battle;
using Qel.Util;

namespace Screens.Equipment;

/// <summary>Plays one effect on several places at once.</summary>
public sealed class AnchorEffects([IdOf("Fx_fx")] int id)
{
    private const float FlightSeconds = 0.5f;

    private readonly List<EffectLoader> effects = [];

    public void Show(params IEnumerable<Transform> anchors)
    {
        Hide();
        foreach (var (index, anchor) in anchors.Index())
        {
            if (index == effects.Count)
                effects.Add(new());
            effects[index].PlayUIEffect(id, anchor, playSound: index == 0);
        }
    }

    public void Hide()
    {
        foreach (var effect in effects)
            effect.StopLoad();
    }

    /// <summary>Lets an effect fly from each anchor to the target.</summary>
    /// <param name="steps">The steps of the window. If they are stopped, the flight ends, too.</param>
    public void Fly(IEnumerable<Transform> anchors, Transform target, SequencePool steps)
    {
        List<(Transform Carrier, Vector3 From)> flights = [];
        foreach (var anchor in anchors)
        {
            var carrier = new SceneObject("Flight", new RectTransform());
            GameTools.SetParentNormal(carrier.Transform, anchor);
            flights.Add((carrier.Transform, carrier.Transform.Position));
        }

        Show(flights.Select(static flight => flight.Carrier));
        var flight = steps.Get().Change(FlightSeconds, progress =>
        {
            foreach (var (carrier, from) in flights)
                carrier.Position = Vector3.Lerp(from, target.Position, progress);
        }, Ease.Linear);
        flight.Call(() =>
        {
            Hide();
            foreach (var (carrier, _) in flights)
                carrier.SceneObject.Destroy();
        });
    }
}
