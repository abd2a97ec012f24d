using Server.Features;
using Server.Http;

namespace Server.Ads;

/// <summary>
/// Gives the player a ticket for each rewarded ad that has run for long enough. Claiming a reward for an ad spends the ticket. The ticket proves only
/// that the time has passed; with an ad network, the network's callback to this server would give it instead.
/// </summary>
internal sealed class AdTickets(Api api) : ServerFeature
{
    private const int MaxUuidLength = 64;

    private static readonly JsonTable<Viewing> Viewings = new("ad_viewings");

    /// <summary>Spends the ticket that the player has earned with an ad, or refuses the call if there is none.</summary>
    public static void Spend(PlayerCall call)
    {
        var viewing = ViewingOf(call);
        Refusal.Unless(call.Now < viewing.TicketEnds, ErrorCode.NO_AD_TICKET);
        Viewings.Save(call, viewing with { TicketEnds = null });
    }

    /// <summary>Gives the player a ticket without an ad. For tests.</summary>
    public static void Give(PlayerCall call) => Give(call, earnedBy: null);

    public override void Map()
    {
        api.SignedIn(HttpMethods.Post, Paths.TRACKING_SHOW_ADS, call => IfRewarded(call, RecordStart));
        api.SignedIn(HttpMethods.Post, Paths.TRACKING_COMPLETE_ADS, call => IfRewarded(call, JudgeEnd));
        api.SignedIn(HttpMethods.Post, Paths.TRACKING_CLICK_ADS, _ => null);
    }

    private static Viewing ViewingOf(PlayerCall call) => Viewings.Load(call) ?? new();

    private static void Give(PlayerCall call, string? earnedBy) =>
        Viewings.Save(call, new() { TicketEnds = call.Now + Economy.AdTicketLife, EarnedBy = earnedBy });

    /// <summary>Passes the report of a rewarded ad to the handler. Reports of other ads are ignored.</summary>
    private static AdsVerdict? IfRewarded(PlayerCall call, Func<PlayerCall, string, AdsVerdict?> handle)
    {
        var report = call.Request.Body<TrackAdsData>();
        if (report.AdsType is not (TrackAdsData.Reward or TrackAdsData.InterReward))
            return null;
        Refusal.Unless(report.Uuid is { Length: > 0 and <= MaxUuidLength }, ErrorCode.BAD_REQUEST);
        return handle(call, report.Uuid);
    }

    /// <summary>Stores when the ad has started. A repeated report changes nothing, even after the ad has earned its ticket.</summary>
    private static AdsVerdict? RecordStart(PlayerCall call, string uuid)
    {
        if (ViewingOf(call) is var viewing && viewing.Uuid != uuid && viewing.EarnedBy != uuid)
            Viewings.Save(call, viewing with { Uuid = uuid, Started = call.Now });
        return null;
    }

    /// <summary>Gives the player a ticket if the ad has run for long enough. Confirms repeated reports, since the response may be lost.</summary>
    private static AdsVerdict JudgeEnd(PlayerCall call, string uuid)
    {
        var viewing = ViewingOf(call);
        bool hasTicket = viewing.EarnedBy == uuid && call.Now < viewing.TicketEnds;
        bool hasRunItsTime = viewing.Uuid == uuid && call.Now - viewing.Started >= Economy.ShortestRewardedAd;
        if (hasRunItsTime)
            Give(call, uuid);
        var verdict = new AdsVerdict { IsCompletedAds = hasTicket || hasRunItsTime };
        call.Push(SocketActions.CheckAdsCompleted, verdict);
        return verdict;
    }

    /// <summary>The rewarded ad that is running, if any, and the ticket that the last ad has earned.</summary>
    private sealed record Viewing
    {
        public string? Uuid { get; init; }
        public DateTimeOffset Started { get; init; }
        public DateTimeOffset? TicketEnds { get; init; }

        /// <summary>The <see cref="Uuid"/> of the ad that has earned the ticket.</summary>
        public string? EarnedBy { get; init; }
    }
}
