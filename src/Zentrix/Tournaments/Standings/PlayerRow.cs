using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments.Standings;

sealed class PlayerRow : Component
{
    /// <summary>The height of all rows in a ranking.</summary>
    public const float Height = 148;

    public const float RankWidth = 96;

    readonly Session _session;

    // The first three places show a medal instead of a number.
    readonly Node[] _medals = [.. Enumerable.Range(1, 3).Select(place => Item($"place-{place}", RankWidth).Node)];
    readonly Label _rank = Line("", Styles.Number.In(Palette.Soft).Centered()).Width(RankWidth);
    readonly AvatarView _avatar = new(108);
    readonly Label _name = Line("", Styles.Strong);
    readonly Label _score = Line("", Styles.Small with { HasTabularDigits = true });
    readonly Label _prize = Line("", Styles.Number);

    /// <summary>The player's own row stands out from all others.</summary>
    public PlayerRow(Session session, bool isOwn = false)
    {
        _session = session;
        Row([.. _medals, _rank, _avatar, Column(_name, _score).Grow(), _prize])
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(Height).On(isOwn ? Surfaces.OwnRow : Surfaces.Row).Named("Row").Add(this);
    }

    /// <summary>Rows are recycled: each call shows another player.</summary>
    public PlayerRow Show(RankedPlayer player, Prize prize)
    {
        for (var i = 0; i < _medals.Length; i++) _medals[i].Active = player.Place == i + 1;
        _rank.Node.Active = player.Place > _medals.Length;
        _rank.Text = $"{player.Place}";
        // Use the player's current name and avatar: the server's ranking may have old ones.
        var own = _session.Player;
        _avatar.Show(_session.Avatars, player.IsOwn ? own.AvatarImage : new ObservableValue<string?>(player.AvatarImage));
        _name.SetPlain((player.IsOwn ? own.Name.Value : player.Name) ?? "");
        _score.Text = $"{player.Score:N0}";
        _prize.Text = Describe(prize, nothing: "0");
        return this;
    }

    public static string Describe(Prize prize, string nothing) =>
        prize.Gems > 0 ? Amounts.Gems(prize.Gems) : prize.Cash > 0 ? Amounts.Cash(prize.Cash) : nothing;
}
