using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A page that both seasons have. The hub sets the season that it shows.</summary>
public interface ISeasonPage
{
    SeasonEdition Edition { get; set; }
}

/// <inheritdoc cref="ISeasonPage"/>
public abstract class SeasonPage : EventTab, ISeasonPage
{
    private const int SnowEffect = 10008535, GleamEffect = 10008539;

    private readonly EffectLoader snow = new(), gleam = new();

    public SeasonEdition Edition { get; set; } = SeasonEdition.A;

    /// <summary>Lets it snow and gleam on the second season's own pages.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        if (Edition != SeasonEdition.B || PageInfo.Event != Edition.Season)
            return;
        snow.PlayUIEffect(SnowEffect, Transform);
        gleam.PlayUIEffect(GleamEffect, Transform);
    }

    protected override void OnClose()
    {
        base.OnClose();
        snow.StopLoad();
        gleam.StopLoad();
    }
}
