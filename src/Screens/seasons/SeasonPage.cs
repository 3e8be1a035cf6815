using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A page that both seasons have. Their hub says which of them it shows.</summary>
public interface ISeasonPage
{
    SeasonEdition Edition { get; set; }
}

/// <inheritdoc cref="ISeasonPage"/>
public abstract class SeasonPage : EventTab, ISeasonPage
{
    private const int SnowyAir = 10008535;

    public SeasonEdition Edition { get; set; } = SeasonEdition.A;

    /// <summary>What is in the air of the second season's pages.</summary>
    protected int Air => Edition == SeasonEdition.B ? SnowyAir : 0;
}
