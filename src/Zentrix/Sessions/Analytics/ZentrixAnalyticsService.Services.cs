/*
 * Creates local Firebase, Facebook, AppsFlyer and Amplitude objects that write to one shared
 * EventLog. The first three are each wrapped twice, in an entity that is added at once and in an
 * analytics service that is returned. Both wrappers get the same vendor object, so what one sets
 * up there is what the other uses.
 */
using Velkor.Zentrix.Sessions.Analytics.Amplitude;
using Velkor.Zentrix.Sessions.Analytics.AppsFlyer;
using Velkor.Zentrix.Sessions.Analytics.Facebook;
using Velkor.Zentrix.Sessions.Analytics.Firebase;

namespace Velkor.Zentrix.Sessions.Analytics;

// The outside services. All of them are local here; a build for the stores puts those of the vendors in their place.
public sealed partial class ZentrixAnalyticsService
{
    IAnalyticsService[] CreateServices()
    {
        var log = new EventLog();
        var firebase = new LocalFirebase(log);
        var facebook = new LocalFacebook(log);
        var appsFlyer = new LocalAppsFlyer(log);
        // The entity and the Firebase analytics service below must get the same
        // _firebaseInitialized, or the service would watch a value that this entity doesn't have.
        AddUnsafe(new FirebaseEntity(new()
        {
            firebase = firebase,
            crashlyticsReportUncaughtExceptionsAsFatal = true,
            analyticsEnableDataCollection = true,
            analyticsSessionTimeoutDuration = TimeSpan.FromMinutes(10),
            firebaseInitialized = _firebaseInitialized,
        }));
        AddUnsafe(new FacebookEntity(facebook));
        AddUnsafe(new AppsflyerEntity(new()
        {
            appsFlyer = appsFlyer,
            developmentKey = AnalyticsKeys.AppsFlyerDevelopmentKey,
            appleApplicationId = AnalyticsKeys.AppleApplicationId,
            conversionData = _conversionData,
            attributionData = _attributionData,
        }));
        // Amplitude has no entity, so its local object is created in place.
        return
        [
            AddUnsafe(new AmplitudeAnalyticsService(new()
            {
                amplitude = new LocalAmplitude(log),
                apiKey = AnalyticsKeys.AmplitudeApiKey,
                enableLog = false,
            })),
            AddUnsafe(new FirebaseAnalyticsService(new() { firebase = firebase, firebaseInitialized = _firebaseInitialized })),
            AddUnsafe(new AppsflyerAnalyticsService(appsFlyer)),
            new FacebookAnalyticsService(facebook),
        ];
    }
}
